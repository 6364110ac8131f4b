#pragma once

#include "area.h"
#include "part.h"

namespace paper {

class Kit;

/// Cuts scenery out of paper: silhouettes, and sheets whose colour changes from above to below.
class Scissors {
 public:
  Scissors(const Kit& kit, const Area& colours, float pixel);

  engine::Mesh* Onto = nullptr;  ///< takes what is cut

  void Fill(const engine::Shape& shape, const engine::Ink& ink);
  void Glow(engine::Point middle, float radius, engine::Colour colour);
  void Plain(const Part& part, const engine::Matrix& place, engine::Colour tone);  ///< in one colour
  /// In one colour with darker folds, and lights.
  void Silhouette(const Part& part, const engine::Matrix& place, engine::Colour tone);
  void Lit(const Part& part, const engine::Matrix& place, const Tones& tones);  ///< in its own colours

  /// How the colour of a sheet falls off from its lit edge.
  struct Fall {
    engine::Colour Lip, Upper, Lower;  ///< of the lit edge above, and of the face from above to below
    float Rim = 0.6f;                  ///< how thick the lip is
    float Length = 35;                 ///< how far below the highest point of the edge the face has its lower colour
    float Floor = 0;                   ///< where the sheet may end, because another one covers it
  };
  /// A sheet below an upper edge, which runs from left to right.
  void Sheet(const engine::Ring& edge, const Fall& fall);

 private:
  const Area& colours_;
  float pixel_;
  int fold_, ink_, lit_, glow_, fire_, hot_;  // tones that stand out in a silhouette
};

}  // namespace paper
