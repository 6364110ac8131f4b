#pragma once

#include "engine/component.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the soil has to give. After the first lands it shows, and says once what for.
class NutrientIndicator : public PassingFeature<class NutrientWindow>, public engine::Component {
 public:
  using PassingFeature::PassingFeature;

  void FillAnimation(int startValue, int endValue);
  void ShakeAnimation();
  void OnStage() override;
  std::string MeaningAt(engine::Point place) const override;
  using Feature::SetDragPositionXY;

 private:
  void Tell();
  void Event_Read();

  bool isMet_ = false;
  bool isRead_ = false;
};

}  // namespace GameSystem::UI
