#pragma once

#include "engine/component.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the soil of the nest has to give.
class NutrientIndicator : public PassingFeature<class NutrientWindow>, public engine::Component {
 public:
  using PassingFeature::PassingFeature;

  void FillAnimation(int startValue, int endValue);
  void ShakeAnimation();
  void OnStage() override;
  using Feature::SetDragPositionXY;

 private:
  void Explain();

  bool isExplained_ = false;
};

}  // namespace GameSystem::UI
