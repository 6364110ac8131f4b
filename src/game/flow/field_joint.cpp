// From one field of a stage to the next: a leap, a fall, or up a whip.

#include <algorithm>

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/effect/effect.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/enemy_list.h"
#include "game/names/flow_state.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/travel.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/field.h"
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

/// Seconds by the rows that the way leads down, from -1, a row up, on.
constexpr float kForward[] = {0.44f, 0.44f, 0.44f, 0.52f, 0.6f, 0.68f, 0.76f, 0.84f, 0.96f};
constexpr float kBackward[] = {0.48f, 0.48f, 0.48f, 0.56f, 0.64f, 0.72f, 0.8f, 0.88f, 0.96f};
constexpr float kBackwardHigh = 0.72f;  // two rows up and more

/// The way over a joint.
struct Way {
  player::FieldChange Joint;
  int Height = 0;       // rows up; below 0 down
  float Length = 0;     // of the whole leap
  float EnterTime = 0;  // until he counts as being there
  bool UsesHook = false;
};

float TimeLengthOf(const Way& way, ItemName weapon) {
  const bool isBackward = way.Joint.IsBackward;
  if (weapon == ItemName::CARRY_SWORD) return isBackward ? 0.88f : 0.96f;
  if (isBackward && way.Height > 1) return kBackwardHigh;
  const auto& times = isBackward ? kBackward : kForward;
  const int rowsDown = 1 - way.Height;
  if (rowsDown <= 0) return times[0];
  return rowsDown < std::ssize(times) ? times[rowsDown] : times[std::ssize(times) - 1];
}

/// How much longer a joint takes with a slow weapon.
float SpeedFactor(const Sequence& flow) {
  const float step = flow.Player.Parameter.StepForwardTime(flow.Player.WeaponDrawn.IsOn());
  const float factor = step > 0 ? step / 0.4f : 2.875f;
  engine::LogInformation("FieldJointSpeed = ", factor);
  return std::clamp(factor, 0.25f, 1.15f);
}

/// He counts as being there before a leap forward has quite ended.
float EnterShare(int height) {
  if (height >= 1) return 0.7f;
  return height == -1 ? 0.62f : height == -2 ? 0.85f : 1;
}

Way FindWay(const Sequence& flow) {
  Way way{.Joint = flow.Player.FlowRequests.Field};
  way.Height = flow.Player.Grid.Y() - way.Joint.JointY;
  way.UsesHook = way.Joint.IsForward && way.Height > 1;
  way.Length = TimeLengthOf(way, flow.Player.Parameter.ItemName()) * SpeedFactor(flow);
  const bool goesOn = flow.Stage.Field.Exists(way.Joint.JointX + 1, way.Joint.JointY);
  const bool entersEarly = way.Joint.IsForward && !way.UsesHook && goesOn;
  way.EnterTime = std::max(way.Length * (entersEarly ? EnterShare(way.Height) : 1), 0.1f);
  return way;
}

void ClearField(Sequence& flow) {
  flow.View.MusicSymbol.Hide();
  flow.StageView.StageObject.JointLock.Hide();
  flow.UI.TakeButtons.HideAll();
  flow.UI.CookingButton.Hide();
  flow.World.Actors.Effect.SleepBubble.HideAll();
  HideMarks(flow);
}

void Leap(Sequence& flow, const Way& way) {
  const engine::Point shift = flow.Stage.Field.CameraShiftAt(way.Joint.JointX, way.Joint.JointY);
  const float cameraTime = way.Length + 0.2f;
  if (way.Joint.IsForward) {
    flow.World.CameraWork.TrackFieldForward(cameraTime, way.Height, shift.x, shift.y);
    flow.Body.JumpFieldForward(way.Length, way.Height);
    engine::LogInformation("FieldJointAnimationForward = True , ", way.Length);
  } else if (way.Joint.IsBackward) {
    flow.World.CameraWork.TrackFieldBackward(cameraTime, way.Height, shift.x, shift.y);
    flow.Body.JumpFieldBackward(way.Length, way.Height);
  } else {
    flow.World.CameraWork.TrackFieldFall(cameraTime, way.Height, shift.x, shift.y);
    flow.Body.FallToField(way.Length, way.Height);
  }
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE055_SHOOSE_STEP, way.Length);
}

/// A joint is a save point when other things are in the bag, or somebody was slain, or the last one has failed.
void SaveWhatChanged(Sequence& flow) {
  auto names = flow.Root.Flow.ItemNamesAtJoint;
  std::ranges::transform(flow.Player.Inventory.ItemBox, names.begin(),
                         [](const auto& box) { return box.ItemData.ItemName(); });
  const bool isChanged = names != flow.Root.Flow.ItemNamesAtJoint || flow.Stage.RespawnTable.SlayCount() > 0 ||
                         flow.Save.Scribe.Now() == engine::Scribe::State::Failed;
  if (!isChanged) return;
  flow.UI.OptionToggle.SaveGame();
  flow.Root.Flow.ItemNamesAtJoint = names;
  flow.Stage.RespawnTable.ResetSlayCount();
}

void Arrive(Sequence& flow, const Way& way) {
  EnterCell(flow, way.Joint.JointX, way.Joint.JointY, false);
  flow.Body.TouchDown(way.Length - way.EnterTime + 0.01f);
  for (auto& slot : flow.World.Actors.Enemies.All) {
    if (slot.Logic.HP.Current() > 0 && slot.Logic.AI) slot.Logic.AI->NoticeAlarm();
  }
  flow.Player.Whole.MeetCell();
  flow.StageView.FollowStep();  // the lamp that he has met raises its flag
  PlayMusicOfPlace(flow);
  flow.UI.LandTitle.FollowJoint();
  flow.UI.FingerGesture.FollowField();
  flow.UI.EnemyHP.Hide(false);
  flow.UI.TakeButtons.OnStep();
  flow.UI.Map.OnStep();
  flow.UI.SkilletWindow.OnStep();
  flow.UI.CookingButton.OnStep();
  SaveWhatChanged(flow);
  if (way.Joint.IsForward) flow.Player.Grid.Hasten(1.04f, 0.16f);
}

}  // namespace

engine::Script RunFieldJoint(Sequence& flow) {
  sound::SE& sounds = flow.Root.Shared.Sound.SE;
  player::Depart(flow.Player);
  co_await flow.NextStep();
  const Way way = FindWay(flow);
  ClearField(flow);
  co_await flow.NextStep();
  flow.View.DrawnPlace.ViewX(flow.Player.Grid.ViewX());
  co_await flow.NextStep();
  if (way.UsesHook) {
    flow.Body.WhipHook();
    flow.View.DrawnPlace.ViewX(flow.Player.Grid.ViewX());
    flow.World.Actors.Effect.WhipHook.HookAcross(flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY(),
                                                 way.Height);
    sounds.Play(EnumSE::SE057_TRANS_FIELD_CHAIN, 0.15f);
    co_await flow.Wait(0.36f);
    flow.World.Actors.Effect.WhipHook.PlayCushion(flow.View.DrawnPlace.ViewX(), flow.View.DrawnPlace.ViewY());
  } else {
    sounds.Play(EnumSE::SE066_USAGI_JUMP_MOVE);
  }
  Leap(flow, way);
  co_await flow.Wait(way.EnterTime + 0.01f);
  Arrive(flow, way);
  co_await flow.NextStep(3);
  flow.Player.FlowRequests.Reset();
  flow.GoTo(FlowState::WAIT_FIELD);
}

}  // namespace game::flow
