#include "effect.h"

namespace GameSystem::World2D::PhantomObject::Effect {

void Effect::SetSync_UpdateStage() {
  PoisonBubble.SetUnvisibleAll();
  SleepBubble.SetUnvisibleAll();
  Number.ToUnvisible();
  PopUpTag.SetUnvisibleAll();
  StunStar.Unvisible();
  GroundPinArrow.SetUnvisibleAll();
  RollRiseTrail.SetUnvisibleAll();
  BreakLeaf.DestroyMold();
  IssenLight.SetUnvisible();
  DropOwl.Unvisible();
}

}  // namespace GameSystem::World2D::PhantomObject::Effect
