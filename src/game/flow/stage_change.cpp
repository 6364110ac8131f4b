#include "stage_change.h"

#include "engine/layer.h"
#include "engine/log.h"
#include "game/core/component_root.h"
#include "game/enemy/view/view_root.h"

namespace Facilitator {

using GameSystem::World2D::Stage::Logic::ObjectLocation;
using GameSystem::World2D::Stage::Logic::Field::Ground;

namespace {

/// What is missing is told; he then stands on the stage's first cell.
ObjectLocation ToArrival(Sequence& flow, const Entering& how) {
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
  flow.World.PhantomObject.Effect.BlackSheet.Animation(timeLength, kPriority, 0, 0, engine::Layer::kNear, from, to);
}

}  // namespace

void LeaveStage(Sequence& flow, const Leaving& how) {
  ClearView(flow);
  flow.View.Tween.SetSuspendTween();
  flow.Player.EnchantVariantStates.EnchantBind.HideViewRope(0);
  flow.Stage.StageObject.Trap.RemoveAll();
  flow.World.PhantomObject.SetDestoryMold_CreatedByPhantomObject();
  flow.World.PhantomObject.Effect.SandBag.Unvisible();
  flow.World.PhantomObject.Enemy.SetRemoveAllEnemys();
  for (auto& slot : flow.World.PhantomObject.Enemy.EnemyList) slot.Logic.OverwriteLockID = false;
  flow.Player.TrackUsagiLink.SetUpdateTracking();  // while it still lies there
  flow.Stage.LeftThings.Leave(how.DropItemsGoBack);
  if (how.ExtraRowsWither) flow.Stage.ExtraRespawnTable.SetWither();
  // What grows would come up in the next stage: it may take a while until that is loaded.
  flow.Stage.RespawnTable.SetDisableAllGrowLeaf();
  flow.Stage.ExtraRespawnTable.SetDisableAllGrowLeaf();
}

void EnterStage(Sequence& flow, ENUM::Stage stage, const Entering& how) {
  flow.Stage.Load(stage);
  if (how.HasUniqueThings) {
    flow.Stage.LeftThings.Return();
    flow.Stage.InitialPlace.ToUsagiLink();
    flow.Stage.InitialPlace.ToSkillet();
    flow.Stage.InitialPlace.ToVoidSword();
  }
  if (how.RevertsCarrySword) flow.Player.Inventory.SetItemBox_RevertCarrySword();
  const ObjectLocation arrival = ToArrival(flow, how);
  EnterCell(flow, arrival.X, arrival.Y, how.IsAnnounced);
  flow.World.PhantomObject.Enemy.LoadFromEnemyList();
  if (auto& music = flow.Root.Singleton.Sound.BGM; music.IsFilter()) music.Filter(false, 1.48f);  // a death's
  const auto& now = flow.Stage.Primary.Infomation;
  flow.World.BackPict.ToLoad(now.StageCategory_Now, how.BackdropY, now.Land);
}

void EnterCell(Sequence& flow, int x, int y, bool isAnnounced) {
  const Ground* ground = flow.Stage.Field.FindGround(x, y);
  if (!ground) ground = &flow.Stage.Field.ExeptionGround();
  flow.Player.Grid.SetEnter(ground->X, ground->Y, ground->FieldIndex, isAnnounced);
  flow.StageView.StageObject.WayDown.SetSync_UpdateGrid(flow.Stage);  // not each arrival is announced
  flow.View.Tween.SetSuspendTween();                                  // whatever has begun since he left
  flow.View.Tween.SetViewXY(flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY());
}

engine::Script TurnBack(Sequence& flow) {
  engine::LogError("<!>NotFound NextStageID");
  co_await flow.NextStep();
  ReleasePlayer(flow);
}

void ShowInterface(Sequence& flow) {
  flow.UI.Map.SetSync_UpdateStage();
  flow.UI.CountSoot.SetSync_UpdateMainEquip();
  flow.Root.PlayPad.SetVisualize();
  flow.UI.Button_Bag.SetVisualize();
  flow.UI.Button_ExchangeEquip.SetSync_FirstTime();
  flow.UI.OptionToggle.Display();
}

void ClearView(Sequence& flow) {
  flow.World.TimeSpeed.SetForceNormalize();  // a dash slows the fight, not the journey
  flow.View.Rope.SetUnvisible();
  flow.View.BindRope.SetUnvisible();
  flow.View.MusicSymbol.SetUnvisible();
  flow.Body.SetAnimationRedEyeTrail(0);
  flow.UI.FingerGesture.SetUnvisible();
  flow.UI.EnemyHP.SetUnvisible(true);
  flow.UI.Button_VoidJump.SetUnvisible();
  flow.UI.Button_Cooking.Hide();
  flow.UI.Button_TakeDropItem.DestroyMold();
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
  flow.World.CameraWork.ToTracking_Landing(timeLength, shift.x, shift.y);
}

void Puff(Sequence& flow, float shiftX, float shiftY) {
  flow.World.PhantomObject.Effect.Smoke.BreakSmoke.Animation(flow.View.Tween.ViewX() + shiftX,
                                                             flow.View.Tween.ViewY() + shiftY);
}

engine::Script FallIntoDrift(Sequence& flow, SoundSystem::EnumSE landing) {
  SoundSystem::SE& sounds = flow.Root.Singleton.Sound.SE;
  constexpr float kFar = 2.12f, kDrop = 1.21f;
  flow.View.FarFall.Animation(kFar + kDrop);
  co_await flow.Wait(kFar);
  sounds.ToPlay(SoundSystem::EnumSE::SE117_DROP_TO_ASH_DRIFT);
  co_await flow.Wait(kDrop);
  flow.Body.TransStage_LANDING();
  co_await flow.Wait(0.62f);
  sounds.ToPlay(landing);
  co_await flow.Wait(0.46f);
  sounds.ToPlay(landing);
  flow.Body.ManualAnimation("EX_LANDING", 1.24f);
}

void ReleasePlayer(Sequence& flow) {
  flow.Player.Grid.Freeze.SetSuspend();
  flow.Player.Transport.ToReset();
  flow.SetSchedule(ENUM::Schedule::WAIT_FIELD);
}

void HideMarks(Sequence& flow) {
  flow.View.TargetMark.Unvisible();
  for (auto& slot : flow.World.PhantomObject.Enemy.EnemyList) slot.View.TargetMark.Unvisible();
}

void PlayMusicOfPlace(Sequence& flow) {
  const auto& music = flow.Stage.Primary.BGM;
  flow.Root.Singleton.Sound.BGM.ToPlay_Point(music.ToBGM(flow.Player), music.ToFeedTimeLength(flow.Player));
}

}  // namespace Facilitator
