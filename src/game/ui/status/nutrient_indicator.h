#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the soil has to give. It shows as that changes.
class NutrientIndicator : public PassingFeature<class NutrientWindow> {
 public:
  using PassingFeature::PassingFeature;

  void FillAnimation(int startValue, int endValue);
  void ShakeAnimation();
  void OnStage() override { Destroy(); }
  using Feature::DragTo;
};

}  // namespace GameSystem::UI
