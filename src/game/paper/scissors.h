#pragma once

#include "area.h"
#include "part.h"

namespace paper {

class Kit;

/// Cuts scenery out of paper: silhouettes, and sheets that fall away into haze.
class Scissors {
 public:
  /// `soft` is the size of a pixel. What is cut goes to `Onto`.
  Scissors(const Kit& kit, const Area& colours, float soft);

  engine::Mesh* Onto = nullptr;

  void Fill(const engine::Shape& shape, const engine::Ink& ink);
  void Glow(engine::Point middle, float radius, engine::Colour colour);
  void Plain(const Part& part, const engine::Matrix& place, engine::Colour tone);
  /// With folds that are a little darker, and lights.
  void Silhouette(const Part& part, const engine::Matrix& place, engine::Colour tone);
  void Lit(const Part& part, const engine::Matrix& place, const Tones& tones);

  struct Fall {
    engine::Colour Lip, Upper, Lower;
    float Rim = 0.6f;   ///< how thick the lip is
    float Length = 35;  ///< over which the tone falls
    float Floor = 0;    ///< where the sheet may end, because another one covers it
  };
  /// A sheet below an upper edge, which runs from left to right.
  void Sheet(const engine::Ring& edge, const Fall& fall);

 private:
  const Area& colours_;
  float soft_;
  int fold_, ink_, lit_, glow_, fire_, hot_;  // tones that a silhouette keeps
};

}  // namespace paper
