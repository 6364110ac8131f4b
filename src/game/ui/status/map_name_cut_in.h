#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The name of a land, told once on its first field.
class MapNameCutIN : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateJoint();
  void Display();
  void Display_ASH();
  void Hide();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
