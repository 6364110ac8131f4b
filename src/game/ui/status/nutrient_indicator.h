#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the soil has to give. In the first lands it says once what for.
class NutrientIndicator : public PassingFeature<class NutrientWindow> {
 public:
  using PassingFeature::PassingFeature;

  void FillAnimation(int startValue, int endValue);
  void ShakeAnimation();
  void OnStage() override { DestroyMold(); }
  std::string MeaningAt(engine::Point place) const override;
  using Feature::SetDragPositionXY;

 private:
  bool isTold_ = false;
};

}  // namespace GameSystem::UI
