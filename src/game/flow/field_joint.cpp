// From one field of a stage to the next: the player leaps, falls, or climbs up with a hook.

#include <algorithm>

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/effect/effects.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/hp.h"
#include "game/names/flow_state.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/landing.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/take_buttons.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

// Seconds of a leap. The first number is for a row up, the next one for the same height, then for each row down. A fall
// takes as long as a leap forward.
constexpr float kForward[] = {0.44f, 0.44f, 0.44f, 0.52f, 0.6f, 0.68f, 0.76f, 0.84f, 0.96f};
constexpr float kBackward[] = {0.48f, 0.48f, 0.48f, 0.56f, 0.64f, 0.72f, 0.8f, 0.88f, 0.96f};
constexpr float kBackwardHigh = 0.72f;  // two rows up and more

/// The way over a joint. Times are in seconds.
struct Way {
  player::FieldChange Joint;
  int Height = 0;       // rows up; below 0: rows down
  float Length = 0;     // until the player has landed
  float EnterTime = 0;  // until he is on the new cell for the rules
  bool UsesHook = false;
};

float LeapTime(const Way& way, ItemName weapon) {
  const bool isBackward = way.Joint.IsBackward;
  if (weapon == ItemName::CARRY_SWORD) return isBackward ? 0.88f : 0.96f;  // it is heavy
  if (isBackward && way.Height > 1) return kBackwardHigh;
  const auto& times = isBackward ? kBackward : kForward;
  return times[std::clamp(1 - way.Height, 0, static_cast<int>(std::size(times)) - 1)];
}

/// With a quick weapon the leap is shorter, with a slow one a little longer.
float TimeFactor(const Sequence& flow) {
  constexpr float kUsualStep = 0.4f;  // seconds
  const float factor = flow.Player.Parameter.StepForwardTime(flow.Player.WeaponDrawn.IsOn()) / kUsualStep;
  engine::LogInformation("FieldJointSpeed = ", factor);
  return std::clamp(factor, 0.25f, 1.15f);
}

/// After this share of a leap forward, the player is on the new cell. With ground ahead, he can then run on. At the
/// same height, and from three rows down on, he is there only at the end.
float EnterShare(int height) {
  if (height >= 1) return 0.7f;
  return height == -1 ? 0.62f : height == -2 ? 0.85f : 1;
}

Way FindWay(const Sequence& flow) {
  Way way{.Joint = flow.Player.FlowRequests.Field};
  way.Height = flow.Player.Grid.Y() - way.Joint.JointY;
  way.UsesHook = way.Joint.IsForward && way.Height > 1;
  way.Length = LeapTime(way, flow.Player.Parameter.ItemName()) * TimeFactor(flow);
  const bool hasGroundAhead = flow.Stage.Ground.Exists(way.Joint.JointX + 1, way.Joint.JointY);
  const bool entersEarly = way.Joint.IsForward && !way.UsesHook && hasGroundAhead;
  way.EnterTime = way.Length * (entersEarly ? EnterShare(way.Height) : 1);
  return way;
}

void HideSigns(Sequence& flow) {
  flow.View.MusicSymbol.Hide();
  flow.UI.TakeButtons.HideAll();
  flow.UI.CookingButton.Hide();
  flow.World.Actors.Effect.SleepBubble.Hide();
  HideTargetMarks(flow);
}

void Leap(Sequence& flow, const Way& way) {
  const engine::Point shift = flow.Stage.Ground.CameraShiftAt(way.Joint.JointX, way.Joint.JointY);
  const int columns = way.Joint.IsForward ? 1 : way.Joint.IsBackward ? -1 : 0;
  flow.World.CameraWork.TrackField(way.Length + 0.2f, columns, way.Height, shift);
  if (way.Joint.IsForward) {
    flow.Body.JumpFieldForward(way.Length, way.Height);
    engine::LogInformation("FieldJointAnimationForward = True , ", way.Length);
  } else if (way.Joint.IsBackward) {
    flow.Body.JumpFieldBackward(way.Length, way.Height);
  } else {
    flow.Body.FallToField(way.Length, way.Height);
  }
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE055_SHOOSE_STEP, way.Length);
}

/// A joint saves the game when the bag holds other items than at the last joint, when an enemy was slain, or when the
/// last save has failed.
void SaveWhatChanged(Sequence& flow) {
  auto names = flow.Root.Flow.ItemNamesAtJoint;
  std::ranges::transform(flow.Player.Inventory.ItemBox, names.begin(),
                         [](const auto& box) { return box.ItemData.ItemName(); });
  const bool isOtherBag = std::exchange(flow.Root.Flow.ItemNamesAtJoint, names) != names;
  const bool hasSlain = flow.Stage.RespawnTable.TakeSlain();
  if (isOtherBag || hasSlain || flow.Save.Scribe.Now() == engine::Scribe::State::Failed) {
    flow.UI.OptionToggle.SaveGame();
  }
}

void Arrive(Sequence& flow, const Way& way) {
  EnterCell(flow, way.Joint.JointX, way.Joint.JointY, false);
  player::CatchFlyingThings(flow.Player);  // a javelin may have turned back since he leapt
  flow.Body.TouchDown(way.Length - way.EnterTime + 0.01f);
  for (auto& slot : flow.World.Actors.Enemies.All) {
    if (slot.Logic.HP.Current() > 0) slot.Logic.AI->NoticeAlarm();  // only those on his field mind
  }
  flow.Player.Whole.MeetCell();
  flow.StageView.FollowStep();
  PlayMusicOfPlace(flow);
  flow.UI.LandTitle.FollowJoint();
  flow.UI.FingerGesture.Follow();
  flow.UI.EnemyHP.Hide(false);
  flow.UI.TakeButtons.OnStep();
  flow.UI.Map.OnStep();
  flow.UI.SkilletWindow.OnStep();
  flow.UI.CookingButton.OnStep();
  SaveWhatChanged(flow);
  if (way.Joint.IsForward) flow.Player.Grid.Hasten(1.04f, 0.16f);  // he lands running
}

}  // namespace

engine::Script RunFieldJoint(Sequence& flow) {
  sound::SE& sounds = flow.Root.Shared.Sound.SE;
  co_await flow.NextStep();  // the fight that he leaves gives the camera back; the next two are only pauses
  const Way way = FindWay(flow);
  HideSigns(flow);
  co_await flow.NextStep();
  flow.View.DrawnPlace.ViewX(flow.Player.Grid.ViewX());
  co_await flow.NextStep();
  if (way.UsesHook) {
    flow.Body.WhipHook();
    flow.View.DrawnPlace.ViewX(flow.Player.Grid.ViewX());  // once more: a slide may have moved him since
    flow.World.Actors.Effect.WhipHook.HookLedge(flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY(), way.Height);
    sounds.Play(EnumSE::SE057_TRANS_FIELD_CHAIN, 0.15f);
    co_await flow.Wait(0.36f);
    flow.World.Actors.Effect.WhipHook.PlayDust(flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY());
  } else {
    sounds.Play(EnumSE::SE066_USAGI_JUMP_MOVE);
  }
  Leap(flow, way);
  co_await flow.Wait(way.EnterTime + 0.01f);  // a moment later: by then the leap has surely come so far
  Arrive(flow, way);
  co_await flow.Pause(3);
  flow.Player.FlowRequests.Reset();
  flow.GoTo(FlowState::WAIT_FIELD);
}

}  // namespace game::flow
