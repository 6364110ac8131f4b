#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class ThreadKey;

/// The spider's thread over him, and how he climbs it.
class Button_KumonoIto : public PassingFeature<ThreadKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnVoidSwordDead();  ///< the thread comes down
  void OnStep() override;
  void OnStage() override { Destroy(); }

  void OnRopeStep(bool up);
  void OnRopeLand();
  void RiseUpAnimationY(float timeLength);  ///< once more, without a step
};

}  // namespace game::ui
