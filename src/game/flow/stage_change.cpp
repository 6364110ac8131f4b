#include "stage_change.h"

#include "engine/layer.h"
#include "engine/log.h"
#include "game/core/component_root.h"
#include "game/effect/effect.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enum_se.h"
#include "game/names/schedule.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/items/track_usagi_link.h"
#include "game/player/model/grid.h"
#include "game/player/model/player_parts.h"
#include "game/player/model/transport.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_manager.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/primary.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/count_soot.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/finger_gesture.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/button_bag.h"
#include "game/ui/windows/button_cooking.h"
#include "game/ui/windows/button_exchange_equip.h"
#include "game/ui/windows/button_take_drop_item.h"
#include "game/ui/windows/button_void_jump.h"
#include "game/ui/windows/option_toggle.h"

namespace game::flow {

using stage::Ground;
using stage::ObjectLocation;

namespace {

/// What is missing is told; he then stands on the stage's first cell.
ObjectLocation FindArrival(Sequence& flow, const Entering& how) {
  if (how.Arrival == Arrival::WARP_POINT) {
    const auto& things = flow.Stage.StageObject;
    if (things.Monument.Location.Exist()) return things.Monument.Location;
    if (!things.RecallPoint.Location.Exist()) engine::LogError("NotFoundWarpPoint");
    return things.RecallPoint.Location;
  }
  const auto& door = flow.Player.Transport.Stage;
  const bool hasTarget = how.Arrival == Arrival::TARGET && door.TargetX >= 0 && door.TargetY >= 0;
  const ObjectLocation cell =
      hasTarget ? ObjectLocation{door.TargetX, door.TargetY} : flow.Stage.Primary.StartPoint.Location;
  if (how.IsAnnounced && !flow.Stage.Field.FindExist(cell.X, cell.Y)) {
    engine::LogError("NotFoundGround(", cell.X, ",", cell.Y, ")");
  }
  return cell;
}

void Darken(Sequence& flow, float timeLength, float from, float to) {
  constexpr int kPriority = 99;
  flow.World.PhantomObject.Effect.BlackSheet.Play(timeLength, kPriority, 0, 0, engine::Layer::kNear, from, to);
}

}  // namespace

void LeaveStage(Sequence& flow, const Leaving& how) {
  ClearView(flow);
  flow.View.Tween.Stop();
  flow.Player.EnchantVariantStates.EnchantBind.HideViewRope(0);
  flow.Stage.StageObject.Trap.RemoveAll();
  flow.World.PhantomObject.Clear();
  flow.World.PhantomObject.Effect.SandBag.Hide();
  flow.World.PhantomObject.Enemy.RemoveAll();
  for (auto& slot : flow.World.PhantomObject.Enemy.EnemyList) slot.Logic.OverwriteLockID = false;
  flow.Stage.LeftThings.Leave(how.DropItemsGoBack, how.Along);
  if (how.ExtraRowsWither) flow.Stage.ExtraRespawnTable.Wither();
  // What grows would come up in the next stage: it may take a while until that is loaded.
  flow.Stage.RespawnTable.StopAllGrowth();
  flow.Stage.ExtraRespawnTable.StopAllGrowth();
}

void EnterStage(Sequence& flow, Stage stage, const Entering& how) {
  flow.Stage.Load(stage);
  const ObjectLocation arrival = FindArrival(flow, how);
  flow.Stage.LeftThings.Return(arrival.X, arrival.Y);
  if (how.RevertsCarrySword) flow.Player.Inventory.RevertCarriedSword();
  EnterCell(flow, arrival.X, arrival.Y, how.IsAnnounced);
  flow.World.PhantomObject.Enemy.LoadFromEnemyList();
  if (auto& music = flow.Root.Singleton.Sound.BGM; music.IsFilter()) music.Filter(false, 1.48f);  // a death's
  const auto& now = flow.Stage.Primary.Information;
  flow.World.BackPict.Load(now.NowCategory, how.BackdropY, now.Land);
}

void EnterCell(Sequence& flow, int x, int y, bool isAnnounced) {
  const Ground* ground = flow.Stage.Field.FindGround(x, y);
  if (!ground) ground = &flow.Stage.Field.ExceptionGround();
  flow.Player.Grid.Enter(ground->X, ground->Y, ground->FieldIndex, isAnnounced);
  flow.StageView.StageObject.WayDown.FollowStep(flow.Stage);  // not each arrival is announced
  flow.View.Tween.Stop();                                     // whatever has begun since he left
  flow.View.Tween.ViewXY(flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY());
}

engine::Script TurnBack(Sequence& flow) {
  engine::LogError("<!>NotFound NextStageID");
  co_await flow.NextStep();
  ReleasePlayer(flow);
}

void ShowInterface(Sequence& flow) {
  flow.UI.Map.FollowStage();
  flow.UI.CountSoot.FollowWeapon();
  flow.Root.PlayPad.Show();
  flow.UI.Button_Bag.Show();
  flow.UI.Button_ExchangeEquip.FollowFirstTime();
  flow.UI.OptionToggle.Display();
}

void ClearView(Sequence& flow) {
  flow.View.Rope.Hide();
  flow.View.BindRope.Hide();
  flow.View.MusicSymbol.Hide();
  flow.Body.TrailRedEye(0);
  flow.UI.FingerGesture.Hide();
  flow.UI.EnemyHP.Hide(true);
  flow.UI.Button_VoidJump.Hide();
  flow.UI.Button_Cooking.Hide();
  flow.UI.Button_TakeDropItem.Destroy();
}

engine::Script WaitAndCover(Sequence& flow, float seconds, float coverTime) {
  constexpr float kStep = 1 / 60.f;  // between two waits
  co_await flow.Wait(seconds - coverTime - kStep);
  Darken(flow, coverTime, 0, 1);
  co_await flow.Wait(coverTime);
}

void Uncover(Sequence& flow) { Darken(flow, 0.8f, 1, 0); }

void LandCamera(Sequence& flow, float timeLength) {
  const engine::Point shift = flow.Stage.Field.FindCameraShiftViewXY(flow.Player.Grid);
  flow.World.CameraWork.TrackLanding(timeLength, shift.x, shift.y);
}

void Puff(Sequence& flow, float shiftX, float shiftY) {
  flow.World.PhantomObject.Effect.Smoke.BreakSmoke.Play(flow.View.Tween.ViewX() + shiftX,
                                                        flow.View.Tween.ViewY() + shiftY);
}

engine::Script FallIntoDrift(Sequence& flow, EnumSE landing) {
  sound::SE& sounds = flow.Root.Singleton.Sound.SE;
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
  flow.Body.ManualAnimation("EX_LANDING", 1.24f);
}

void ReleasePlayer(Sequence& flow) {
  flow.Player.Grid.Freeze.Stop();
  flow.Player.Transport.Reset();
  flow.GoTo(Schedule::WAIT_FIELD);
}

void HideMarks(Sequence& flow) {
  flow.View.TargetMark.Hide();
  for (auto& slot : flow.World.PhantomObject.Enemy.EnemyList) slot.View.TargetMark.Hide();
}

void PlayMusicOfPlace(Sequence& flow) {
  const auto& music = flow.Stage.Primary.BGM;
  flow.Root.Singleton.Sound.BGM.PlayHere(music.TrackAt(flow.Player), music.FeedTimeLengthAt(flow.Player));
}

}  // namespace game::flow
