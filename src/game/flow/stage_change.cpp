#include "stage_change.h"

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/effect/effect.h"
#include "game/enemy/view/view_root.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/take_buttons.h"
#include "game/ui/windows/void_jump_button.h"

namespace game::flow {

using stage::Ground;
using stage::ObjectLocation;

namespace {

/// What is missing is told; he then stands on the stage's first cell.
ObjectLocation FindArrival(Sequence& flow, const Entering& how) {
  if (how.Arrival == Arrival::WARP_POINT) {
    const auto& things = flow.Stage.Things;
    if (things.Monument.Location.Exists()) return things.Monument.Location;
    if (!things.RecallPoint.Location.Exists()) engine::LogError("NotFoundWarpPoint");
    return things.RecallPoint.Location;
  }
  const auto& door = flow.Player.FlowRequests.Stage;
  const bool hasTarget = how.Arrival == Arrival::TARGET && door.TargetX >= 0 && door.TargetY >= 0;
  const ObjectLocation cell =
      hasTarget ? ObjectLocation{door.TargetX, door.TargetY} : flow.Stage.Settings.StartPoint.Location;
  if (how.IsAnnounced && !flow.Stage.Field.Exists(cell.X, cell.Y)) {
    engine::LogError("NotFoundGround(", cell.X, ",", cell.Y, ")");
  }
  return cell;
}

void Darken(Sequence& flow, float seconds, float from, float to) {
  constexpr int kPriority = 99;
  flow.World.Actors.Effect.BlackSheet.Play(seconds, kPriority, 0, 0, engine::Layer::kNear, from, to);
}

}  // namespace

void LeaveStage(Sequence& flow, const Leaving& how) {
  ClearView(flow);
  flow.View.DrawnPlace.Stop();
  flow.Player.Gifts.ChainGift.HideRope(0);
  flow.Stage.Things.Trap.RemoveAll();
  flow.World.Actors.Clear();
  flow.World.Actors.Effect.SandBag.Hide();
  flow.World.Actors.Enemies.RemoveAll();
  for (auto& slot : flow.World.Actors.Enemies.All) slot.Logic.KeepsSlot = false;
  flow.Stage.LeftThings.Leave(how.DropItemsGoBack, how.Along);
  if (how.ExtraRowsWither) flow.Stage.ExtraRespawnTable.Wither();
  // What grows would come up in the next stage: it may take a while until that is loaded.
  flow.Stage.RespawnTable.StopAllGrowth();
  flow.Stage.ExtraRespawnTable.StopAllGrowth();
}

void EnterStage(Sequence& flow, Stage stage, const Entering& how) {
  flow.Stage.Load(stage);
  const ObjectLocation arrival = FindArrival(flow, how);
  flow.Player.Inventory.RevertCarriedSword();
  flow.Stage.LeftThings.Return(arrival.X, arrival.Y);
  EnterCell(flow, arrival.X, arrival.Y, how.IsAnnounced);
  flow.World.Actors.Enemies.LoadStage();
  if (auto& music = flow.Root.Shared.Sound.BGM; music.IsMuffled()) music.Muffle(false, 1.48f);  // a death's
  const auto& now = flow.Stage.Settings.Loaded;
  flow.World.Background.Load(now.NowCategory, how.BackdropY, now.Land);
}

void EnterCell(Sequence& flow, int x, int y, bool isAnnounced) {
  const Ground* ground = flow.Stage.Field.GroundAt(x, y);
  if (!ground) ground = &flow.Stage.Field.AnyGround();
  flow.Player.Grid.Enter(ground->X, ground->Y, ground->FieldIndex, isAnnounced);
  flow.StageView.StageObject.WayDown.FollowStep(flow.Stage);  // not each arrival is announced
  flow.View.DrawnPlace.Stop();                                // whatever has begun since he left
  flow.View.DrawnPlace.ViewXY(flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY());
}

engine::Script TurnBack(Sequence& flow) {
  engine::LogError("<!>NotFound NextStageID");
  co_await flow.NextStep();
  ReleasePlayer(flow);
}

void ShowInterface(Sequence& flow) {
  flow.UI.Map.FollowStage();
  flow.UI.SootCount.FollowWeapon();
  flow.Root.PlayPads.Show();
  flow.UI.BagButton.Show();
  flow.UI.ExchangeButton.FollowFirstTime();
  flow.UI.OptionToggle.Show();
}

void ClearView(Sequence& flow) {
  flow.View.Rope.Hide();
  flow.View.BindRope.Hide();
  flow.View.MusicSymbol.Hide();
  flow.Body.TrailRedEye(0);
  flow.UI.FingerGesture.Hide();
  flow.UI.EnemyHP.Hide(true);
  flow.UI.VoidJumpButton.Hide();
  flow.UI.CookingButton.Hide();
  flow.UI.TakeButtons.Clear();
}

engine::Script WaitAndCover(Sequence& flow, float seconds, float coverTime) {
  constexpr float kStep = 1 / 60.f;  // between two waits
  co_await flow.Wait(seconds - coverTime - kStep);
  Darken(flow, coverTime, 0, 1);
  co_await flow.Wait(coverTime);
}

void Uncover(Sequence& flow) { Darken(flow, 0.8f, 1, 0); }

void LandCamera(Sequence& flow, float seconds) {
  const engine::Point shift = flow.Stage.Field.CameraShiftAt(flow.Player.Grid);
  flow.World.CameraWork.TrackLanding(seconds, shift.x, shift.y);
}

void Puff(Sequence& flow, float shiftX, float shiftY) {
  flow.World.Actors.Effect.Smoke.BreakSmoke.Play(flow.View.DrawnPlace.ViewX() + shiftX,
                                                 flow.View.DrawnPlace.ViewY() + shiftY);
}

engine::Script FallIntoDrift(Sequence& flow, EnumSE landing) {
  sound::SE& sounds = flow.Root.Shared.Sound.SE;
  constexpr float kFar = 2.12f, kDrop = 1.21f;
  flow.View.FarFall.Play(kFar + kDrop);
  co_await flow.Wait(kFar);
  sounds.Play(EnumSE::SE117_DROP_TO_ASH_DRIFT);
  co_await flow.Wait(kDrop);
  flow.Body.LandOnStage();
  co_await flow.Wait(0.62f);
  sounds.Play(landing);
  co_await flow.Wait(0.46f);
  sounds.Play(landing);
  flow.Body.PlayPose("EX_LANDING", 1.24f);
}

void ReleasePlayer(Sequence& flow) {
  flow.Player.Grid.Freeze.Stop();
  flow.Player.FlowRequests.Reset();
  flow.GoTo(FlowState::WAIT_FIELD);
}

void HideMarks(Sequence& flow) {
  flow.View.TargetMark.Hide();
  for (auto& slot : flow.World.Actors.Enemies.All) slot.View.TargetMark.Hide();
}

void PlayMusicOfPlace(Sequence& flow) {
  const auto& music = flow.Stage.Settings.BGM;
  flow.Root.Shared.Sound.BGM.PlayHere(music.TrackAt(flow.Player), music.FadeTimeAt(flow.Player));
}

}  // namespace game::flow
