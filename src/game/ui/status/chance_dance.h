#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// Two dancers on a keeper's bar. They dance while he can't defend himself.
class ChanceDance : public PassingFeature<class DanceFloor> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float seconds);
  void Stop();
  void OnStage() override { Close(); }
};

}  // namespace game::ui
