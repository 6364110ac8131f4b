#include "stage_change.h"

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/effect/effects.h"
#include "game/enemy/view/view_root.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hit.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/ground.h"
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
#include "game/ui/windows/chest_window.h"
#include "game/ui/windows/cooking_button.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/fountain_window.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/take_buttons.h"
#include "game/ui/windows/void_jump_button.h"
#include "game/ui/windows/warp_list.h"

namespace game::flow {

using stage::Cell;
using stage::ObjectLocation;

namespace {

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
  if (!flow.Stage.Ground.Exists(cell.X, cell.Y)) {
    engine::LogError("NotFoundGround(", cell.X, ",", cell.Y, ")");  // `EnterCell` takes another one
  }
  return cell;
}

void Darken(Sequence& flow, float seconds, float from, float to) {
  flow.World.Actors.Effect.BlackSheet.Play(seconds, kFlowPriority, engine::Layer::kNear, from, to);
}

}  // namespace

void LeaveStage(Sequence& flow, const Leaving& how) {
  HidePlaceSigns(flow);
  flow.View.DrawnPlace.Stop();
  flow.Player.Gifts.ChainGift.Hide();
  flow.Player.Whole.Hit.Reflection.Drop();
  flow.Stage.Things.Trap.RemoveAll();
  flow.View.Clear();
  flow.World.Actors.Effect.SandBag.Hide();
  flow.World.Actors.Enemies.RemoveAll();  // what they hold falls down, and is left on the stage
  flow.Stage.LeftThings.Leave(how.EnemiesComeBack, how.Along);
  if (how.PlantsWither) flow.Stage.ExtraRespawnTable.Wither();
  // What still grows here must not come out of the ground of the next stage.
  flow.Stage.RespawnTable.StopAllGrowth();
  flow.Stage.ExtraRespawnTable.StopAllGrowth();
}

void EnterStage(Sequence& flow, Stage stage, const Entering& how) {
  flow.Stage.Load(stage);
  const ObjectLocation arrival = FindArrival(flow, how);
  flow.Player.Inventory.RevertCarriedSword();  // first: `Return` asks whether he has a rabbit's sword
  flow.Stage.LeftThings.Return(arrival.X, arrival.Y);
  EnterCell(flow, arrival.X, arrival.Y, how.IsAnnounced);
  flow.World.Actors.Enemies.LoadStage();
  flow.Root.Shared.Sound.BGM.Muffle(false, 1.48f);  // as it may have been since a death
  const auto& now = flow.Stage.Settings.Loaded;
  flow.World.Background.Load(now.NowCategory, now.Land);
}

void EnterCell(Sequence& flow, int x, int y, bool isAnnounced) {
  const Cell* cell = flow.Stage.Ground.CellAt(x, y);
  if (!cell) cell = &flow.Stage.Ground.AnyCell();
  flow.Player.Grid.Enter(cell->X, cell->Y, cell->FieldIndex, isAnnounced);
  flow.StageView.StageObject.FollowPlayer(flow.Stage);
  flow.View.DrawnPlace.Stop();
  flow.View.DrawnPlace.ViewXY(flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY());
}

engine::Script TurnBack(Sequence& flow) {
  engine::LogError("<!>NotFound NextStageID");
  co_await flow.NextStep();
  ReleasePlayer(flow);
}

void ShowInterface(Sequence& flow) {
  flow.UI.Map.FollowStage();
  flow.UI.SootCount.FollowSoot();
  flow.Root.PlayPads.Show();
  flow.UI.BagButton.FollowBag();
  flow.UI.ExchangeButton.Follow();
  flow.UI.OptionToggle.Show();
}

void HidePlaceSigns(Sequence& flow) {
  flow.View.FoeChains.Hide();
  flow.View.WeaponChain.Hide();
  flow.View.MusicSymbol.Hide();
  flow.Body.TrailRedEye(0);
  flow.UI.FingerGesture.Hide();
  flow.UI.EnemyHP.Hide(true);
  flow.UI.VoidJumpButton.Hide();
  flow.UI.CookingButton.Hide();
  flow.UI.TakeButtons.HideAll();
  flow.UI.WarpList.Hide();
  flow.UI.ChestWindow.Close();
  flow.UI.FountainWindow.Close();
  flow.UI.SkilletWindow.Close();
}

engine::Script WaitAndDarken(Sequence& flow, float seconds, float darkenTime) {
  constexpr float kFrame = 1 / 60.f;  // that passes between two waits
  co_await flow.Wait(seconds - darkenTime - kFrame);
  Darken(flow, darkenTime, 0, 1);
  co_await flow.Wait(darkenTime);
}

void Brighten(Sequence& flow) { Darken(flow, 0.8f, 1, 0); }

void LandCamera(Sequence& flow, float seconds) {
  const engine::Point shift = flow.Stage.Ground.CameraShiftAt(flow.Player.Grid);
  flow.World.CameraWork.TrackLanding(seconds, shift.x, shift.y);
}

void Puff(Sequence& flow, float shiftX, float shiftY) {
  flow.World.Actors.Effect.Smoke.BreakSmoke.Play(flow.View.DrawnPlace.ViewX() + shiftX,
                                                 flow.View.DrawnPlace.ViewY() + shiftY);
}

engine::Script FallIntoDrift(Sequence& flow, EnumSE landingSound) {
  sound::SE& sounds = flow.Root.Shared.Sound.SE;
  constexpr float kSilentTime = 2.12f, kLoudTime = 1.21f;  // of the fall
  flow.View.FarFall.Play(kSilentTime + kLoudTime);
  co_await flow.Wait(kSilentTime);
  sounds.Play(EnumSE::SE117_DROP_TO_ASH_DRIFT);
  co_await flow.Wait(kLoudTime);
  flow.Body.LandOnStage();
  co_await flow.Wait(0.62f);
  sounds.Play(landingSound);
  co_await flow.Wait(0.46f);
  sounds.Play(landingSound);
  flow.Body.PlayPose("EX_LANDING", 1.24f);
}

void ReleasePlayer(Sequence& flow) {
  flow.Player.Grid.Freeze.Stop();
  flow.Player.FlowRequests.Reset();
  flow.GoTo(FlowState::WAIT_FIELD);
}

void HideTargetMarks(Sequence& flow) {
  flow.View.TargetMark.Hide();
  for (auto& slot : flow.World.Actors.Enemies.All) slot.View.TargetMark.Hide();
}

void PlayMusicOfPlace(Sequence& flow) {
  const auto point = flow.Stage.Settings.MusicAt(flow.Player);
  flow.Root.Shared.Sound.BGM.PlayHere(point.BGM, point.FadeTime);
}

}  // namespace game::flow
