#include "effects.h"

namespace game::effect {

/// Only what would still be seen at its place in the old stage. Smoke and hits end in a moment, scenes hide their
/// lights, soot flies to the hero, and the black sheet brightens over the new stage. `LeaveStage` hides the sandbag.
void Effects::FollowStage() {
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
