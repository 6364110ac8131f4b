#include "effect.h"

namespace game::effect {

/// Only what would still be seen at its place in the old stage. Smoke, hits and lights end in a moment, soot flies on
/// to the hero, and the black sheet brightens over the new stage. The sandbag went when he left the old one.
void Effect::FollowStage() {
  PoisonBubble.Hide();
  SleepBubble.Hide();
  Number.Hide();
  PopUpTag.Hide();
  StunStar.Hide();
  GroundPinArrow.Hide();
  SootBurst.Hide();
  BreakLeaf.Hide();
  FlashCutLight.Hide();  // it crosses the whole picture for more than a second
  DropOwl.Hide();
}

}  // namespace game::effect
