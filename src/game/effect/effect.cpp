#include "effect.h"

namespace game::effect {

void Effect::FollowStage() {
  PoisonBubble.HideAll();
  SleepBubble.HideAll();
  Number.Hide();
  PopUpTag.HideAll();
  StunStar.Hide();
  GroundPinArrow.HideAll();
  SootBurst.HideAll();
  BreakLeaf.HideAll();
  FlashCutLight.Hide();
  DropOwl.Hide();
}

}  // namespace game::effect
