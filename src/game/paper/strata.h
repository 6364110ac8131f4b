#pragma once

#include <functional>
#include <vector>

#include "panorama.h"

namespace paper {

/// Sheets of paper as long as a stage: a lit lip, below it a fall of tone. They are cut field by field.
class Strata {
 public:
  Strata(Panorama& out, float pixel) : out_(out), pixel_(pixel) {}

  struct Tones {
    engine::Colour Lip, Upper, Lower;
    float Rim, Length;  ///< how thick the lip is, over how much the tone falls
  };
  /// From which height the tone falls, at each border of a field. So it falls evenly, however the ground climbs.
  using Heights = std::vector<float>;
  Heights HeightsOf(const std::function<float(int column)>& height) const;

  /// `edge` and `foot` run from left to right. What `cover` hides is left out.
  void Add(const engine::Ring& edge, const engine::Ring& foot, const Tones& tones, const Heights& from,
           const engine::Ring& cover);

 private:
  using Floor = std::function<float(float left, float right)>;
  void Fill(const engine::Ring& ring, const engine::Ink& ink, const Heights& from, const Floor& floor, float lap);

  Panorama& out_;
  float pixel_;
};

/// The height of an edge that runs from left to right, and a foot so far below that it is never seen.
float HeightAt(const engine::Ring& edge, float x);
engine::Ring FootBelow(const engine::Ring& edge);

}  // namespace paper
