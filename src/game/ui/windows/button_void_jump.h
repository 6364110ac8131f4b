#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The jump into the void.
class Button_VoidJump : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateStage();
  void SetSync_UpdatePlayerGrid();
  void SetSync_AteFood();
  void SetVisualize();
  void SetUnvisible();
};

}  // namespace GameSystem::UI
