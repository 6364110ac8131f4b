#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The frame by which HP, soot, states and commands are moved together.
class Button_DragCockpict : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void Hide();
  void LoadFromSaveData();
  void SetInitialValues();
  float WindowX() const;
  float WindowY() const;
};

}  // namespace GameSystem::UI
