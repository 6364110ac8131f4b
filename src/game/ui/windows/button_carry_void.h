#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Takes the fallen void sword along.
class Button_CarryVoid : public Feature {
 public:
  using Feature::Feature;

  void SetSync_VoidSwordDown();
  void SetSync_UpdatePlayerGrid();
  void SetUnvisible();
  void SetVisualize(bool switchToggle);
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
