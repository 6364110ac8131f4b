#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The frame by which the map and the soil are moved.
class Button_DragMap : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void Hide();
  void LoadFromSaveData();
  void SetInitialValues();
  float SaveWindowX() const;
  float SaveWindowY() const;
};

}  // namespace GameSystem::UI
