#include "effect.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void Effect::FollowStage() {
  PoisonBubble.HideAll();
  SleepBubble.HideAll();
  Number.Hide();
  PopUpTag.HideAll();
  StunStar.Hide();
  GroundPinArrow.HideAll();
  RollRiseTrail.HideAll();
  BreakLeaf.Destroy();
  IssenLight.Hide();
  DropOwl.Hide();
}

}  // namespace GameSystem::World2D::PhantomObject::Effect
