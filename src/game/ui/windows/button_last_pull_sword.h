#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Held, it pulls the last sword.
class Button_LastPullSword : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateStage();
  void SetSync_UpdatePlayerGrid();
  void SetSync_UpdateInventoryState();
  void SetUnvisible();
};

}  // namespace GameSystem::UI
