#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class ThreadKey;

/// The spider's thread that leads out of the void: twelve steps, up or down.
class Button_KumonoIto : public PassingFeature<ThreadKey> {
 public:
  using PassingFeature::PassingFeature;

  void SetSync_VoidSwordDead();  ///< the thread comes down
  void OnStep() override;
  void OnStage() override { DestroyMold(); }

  bool OnRope() const;
  bool IsRopeAction() const;  ///< a step is under way
  void RiseToRope();
  void DownToRope();
  void RiseUpAnimationY(float timeLength);  ///< once more, without a step
};

}  // namespace GameSystem::UI
