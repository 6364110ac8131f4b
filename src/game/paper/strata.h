#pragma once

#include <functional>
#include <vector>

#include "panorama.h"

namespace paper {

/// Cuts sheets as long as a stage for a panorama: a lit lip, and a face whose colour changes from above to below.
class Strata {
 public:
  Strata(Panorama& out, float pixel) : out_(out), pixel_(pixel) {}

  struct Tones {
    engine::Colour Lip, Upper, Lower;
    float Rim, Length;  ///< how thick the lip is, and how far below it the face has its lower colour
  };
  /// The height from which the colour changes, at each border between panels. So it follows the climbing ground evenly.
  using Heights = std::vector<float>;
  Heights HeightsOf(const std::function<float(int column)>& height) const;

  /// `edge` and `foot` run from left to right. What `cover` hides is left out.
  void Add(const engine::Ring& edge, const engine::Ring& foot, const Tones& tones, const Heights& from,
           const engine::Ring& cover);

 private:
  using Floor = std::function<float(float left, float right)>;  // how low the part between two places is seen
  void Fill(const engine::Ring& ring, const engine::Ink& ink, const Heights& from, const Floor& floor, float overlap);

  Panorama& out_;
  float pixel_;
};

/// The height of an edge that runs from left to right, and a foot so far below that it is never seen.
float HeightAt(const engine::Ring& edge, float x);
engine::Ring FootBelow(const engine::Ring& edge);

}  // namespace paper
