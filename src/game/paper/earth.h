#pragma once

#include <array>

#include "land.h"
#include "scissors.h"
#include "strata.h"
#include "terrain.h"

namespace paper {

/// What lies beneath the ground of a stage: five sheets of earth, one before and below the other, with dead things and
/// small lights behind their edges. Each follows the ups and downs of the ground less than the one above.
class Earth {
 public:
  Earth(const Land& land, const Terrain& terrain, float pixel, Panorama& out);

  /// What hides the foot of the ground: the first sheet; the bottom in a land where nothing is buried.
  const engine::Ring& Cover() const { return land_.Buried.empty() ? bottom_ : sheets_[0]; }
  void Cut();  ///< nothing where nothing is buried

 private:
  static constexpr int kSheets = 5;

  void CutBuried(int sheet, engine::Colour tone);
  float HeightOf(int sheet, int column) const;
  engine::Ring EdgeOf(int sheet) const;

  const Land& land_;
  const Area& colours_;
  const Terrain& terrain_;
  Panorama& out_;
  Scissors scissors_;
  Strata strata_;
  std::array<engine::Ring, kSheets> sheets_;  // their upper edges
  engine::Ring bottom_;                       // so far down that it is never seen
};

}  // namespace paper
