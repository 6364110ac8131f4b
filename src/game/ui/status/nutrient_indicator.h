#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the soil of the nest has to give.
class NutrientIndicator : public Feature {
 public:
  using Feature::Feature;

  void FillAnimation(int startValue, int endValue);
  void ShakeAnimation();
  void Hide();
  void SetSync_UpdateStage();
  void SetDragPositionXY(float x, float y);
};

}  // namespace GameSystem::UI
