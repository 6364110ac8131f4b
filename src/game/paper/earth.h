#pragma once

#include <array>

#include "land.h"
#include "scissors.h"
#include "strata.h"
#include "terrain.h"

namespace paper {

/// What lies beneath the ground of a stage: five sheets that fall towards the player, each of which follows the ground
/// a little less, with dead things and small lights on them.
class Earth {
 public:
  Earth(const Land& land, const Terrain& terrain, float pixel, Panorama& out);

  /// What hides the foot of the ground: the first sheet, or in a land without any only the depth.
  const engine::Ring& Cover() const { return land_.Buried.empty() ? bottom_ : sheets_[0]; }
  void Cut();

 private:
  static constexpr int kSheets = 5;

  void Buried(int sheet, engine::Colour tone);
  float HeightOf(int sheet, int column) const;
  engine::Ring EdgeOf(int sheet) const;

  const Land& land_;
  const Area& colours_;
  const Terrain& terrain_;
  Panorama& out_;
  Scissors scissors_;
  Strata strata_;
  std::array<engine::Ring, kSheets> sheets_;
  engine::Ring bottom_;
};

}  // namespace paper
