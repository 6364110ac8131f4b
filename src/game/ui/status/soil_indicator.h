#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// How much the soil has to give. It shows as that changes.
class SoilIndicator : public PassingFeature<class SoilWindow> {
 public:
  using PassingFeature::PassingFeature;

  void SlideFill(int startValue, int endValue);
  void Shake();
  void OnStage() override { Close(); }
  using Feature::DragTo;
};

}  // namespace game::ui
