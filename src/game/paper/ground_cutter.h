#pragma once

#include "earth.h"

namespace paper {

/// Cuts the ground of a stage: its floors with their faces, the grass behind their upper edge, and the earth beneath.
class GroundCutter {
 public:
  GroundCutter(const Land& land, const Terrain& terrain, float pixel, Panorama& out);

  void Cut();

 private:
  void CutTufts(const Floor& floor);
  void CutFloors();
  void CutFace(const Floor& floor);
  engine::Ring EdgeOf(const Floor& floor) const;

  const Land& land_;
  const Area& colours_;
  const Terrain& terrain_;
  Panorama& out_;
  Scissors scissors_;
  Strata strata_;
  Earth earth_;
};

}  // namespace paper
