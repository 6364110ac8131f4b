// Back to life: at home, or where he fell.

#include "engine/log.h"
#include "game/core/component_root.h"
#include "game/player/model/player_model.h"
#include "game/player/presenter/model_receiver.h"
#include "sequences.h"
#include "stage_change.h"

namespace Facilitator {

using ENUM::Stage;
using SoundSystem::EnumSE;

namespace {

Stage ToHome(const Sequence& flow) {
  if (flow.Stage.Primary.Infomation.StageCategory_Now == ENUM::StageCategory::VOID) return Stage::ASH_DRIFT_02;
  return flow.StageNow() == Stage::INTRODUCTION ? Stage::INTRODUCTION : Stage::LOBBY;
}

/// The retry point, once he has come past it.
GameSystem::World2D::Stage::Logic::ObjectLocation ToRetryPoint(const Sequence& flow) {
  const auto& retry = flow.Stage.Primary.RetryPoint;
  return retry.Passed() ? retry.Location : flow.Stage.Primary.StartPoint.Location;
}

}  // namespace

engine::Script S11_DeadRecall_ToLobby(Sequence& flow) {
  const Stage home = ToHome(flow);
  flow.Player.Transport.Stage.Set(home, -1, -1, 0, 0, 0);
  co_await flow.NextStep();
  flow.UI.EnemyHP.SetUnvisible(true);
  flow.World.CameraWork.ToTracking_Recall(1.44f);
  flow.World.BackPict.ToScroll_FieldOut(1.44f);
  co_await WaitAndCover(flow, 1.44f, 0.5f);
  LeaveStage(flow, {.DropItemsGoBack = false, .ExtraRowsWither = true});
  flow.Player.Whole.Initialize();
  EnterStage(flow, home, {.Arrival = Arrival::WARP_POINT, .HasUniqueThings = true});
  Uncover(flow);  // at once: a gift that he is loaded with may have ended the dark
  flow.Body.SpriteHide();
  if (home == Stage::INTRODUCTION) flow.Body.Wait();
  co_await flow.NextStep();
  flow.World.BackPict.ToScroll_FieldIn(2.12f);
  LandCamera(flow, 2.24f);
  flow.UI.Map.SetSync_UpdateStage();
  flow.Root.Singleton.Sound.BGM.ToPlay(SoundSystem::EnumBGM::BGM_27_ASH_NEST, 5);
  co_await flow.Wait(2);
  co_await flow.NextStep();
  flow.Player.Grid.Freeze.SetSuspend();
  flow.SetSchedule(ENUM::Schedule::DEAD_RECALL_FIELD_IN);
}

engine::Script S12_DeadRecall_ToStartPoint(Sequence& flow) {
  co_await flow.NextStep();
  const auto retry = ToRetryPoint(flow);
  const auto* const found = flow.Stage.Field.FindGround(retry.X, retry.Y);
  if (!found) engine::LogInformation("NotFoundGround");
  const auto& ground = found ? *found : flow.Stage.Field.ExeptionGround();
  flow.StageView.StageObject.JointLock.SetUnvisible();
  flow.UI.EnemyHP.SetUnvisible(true);
  flow.World.CameraWork.ToTracking(1.08f, ground.ViewX() + ground.CameraShiftViewXY.x + 37,
                                   ground.ViewY() + ground.CameraShiftViewXY.y - 37, true);
  co_await flow.Wait(1.48f);
  flow.World.PhantomObject.Enemy.SetRetryAllEnemys();
  flow.Player.Whole.Initialize();
  EnterCell(flow, ground.X, ground.Y, false);
  flow.Stage.StageObject.KumonoIto.SetUpdateStage();
  flow.UI.Map.SetSync_UpdateStage();
  flow.Body.SpriteHide();
  co_await flow.NextStep(3);
  flow.Player.Grid.Freeze.SetSuspend();
  flow.SetSchedule(ENUM::Schedule::DEAD_RECALL_FIELD_IN);
}

engine::Script S13_DeadRecall_FieldIn(Sequence& flow) {
  co_await flow.NextStep();
  flow.Player.HP.SetRebirth();
  flow.UI.CountSoot.SetSync_UpdateMainEquip();
  flow.UI.Button_ExchangeEquip.SetSync_FirstTime();
  flow.UI.SkilletWindow.OnStep();
  flow.UI.Button_TakeDropItem.OnStep();
  flow.UI.OptionWindow.SetDestroy();  // while it is open, the pads are moved, and not he
  co_await flow.Wait(0.16f);
  if (flow.StageNow() == Stage::INTRODUCTION) {
    flow.Body.Wait();
  } else {
    flow.Body.Appeal();
    flow.Player.EnchantVariantStates.EnchantBind.CreateViewRope();
    Puff(flow, 0, -4);
    flow.Root.Singleton.Sound.SE.ToPlay(EnumSE::SE108_DROP_LINK_SMOKE);
  }
  PlayMusicOfPlace(flow);
  flow.Save.Ask();  // until now the files hold a dead man's last strength, and where he fell
  co_await flow.Wait(0.32f);
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
  flow.World.PhantomObject.Presenter->Grid.OnArrival();
}

}  // namespace Facilitator
