#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// One of the two ways on after a death: once more, or home.
class Button_GameOver : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void Hide();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
