#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Tells that here soot comes off.
class FountainWindow : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateGrid();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
