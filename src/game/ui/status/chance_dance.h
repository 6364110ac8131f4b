#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// Two dancers on a keeper's bar, while he is open to blows.
class ChanceDance : public PassingFeature<class DanceFloor> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float timeLength);
  void Stop();
  void OnStage() override { Destroy(); }
};

}  // namespace game::ui
