#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// How many nutrients the soil has for plants. It is seen for a while whenever that changes.
class SoilIndicator : public PassingFeature<class SoilWindow> {
 public:
  using PassingFeature::PassingFeature;

  void SlideFill(int from, int to);
  void Shake();  ///< the soil is exhausted
  void OnStage() override { Close(); }
  using Feature::DragTo;
};

}  // namespace game::ui
