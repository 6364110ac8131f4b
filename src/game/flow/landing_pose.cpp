#include "landing_pose.h"

#include "game/core/component_root.h"

namespace Facilitator {

void LandingPose::Start(float timeLength) {
  After<&LandingPose::Cusion>(timeLength);
  After<&LandingPose::Wait>(timeLength + 0.12f);
}

void LandingPose::Cusion() {
  if (IsIdle()) root_.World2D.PhantomObject.View.PlayerAnimation.Cusion();
}

void LandingPose::Wait() {
  if (IsIdle()) root_.World2D.PhantomObject.View.PlayerAnimation.Wait();
}

bool LandingPose::IsIdle() const {
  const auto& player = root_.World2D.PhantomObject.Player;
  return !player.Grid.IsMoving() && !player.Action.IsAttacking() && !player.Action.IsCharging() &&
         !player.FlickParry.IsBusy() && !player.Guard.IsGuard();
}

}  // namespace Facilitator
