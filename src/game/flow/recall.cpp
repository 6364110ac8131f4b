// Back to life: at home, or where he fell.

#include "engine/log.h"
#include "game/core/component_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/names/enum_bgm.h"
#include "game/names/enum_se.h"
#include "game/names/schedule.h"
#include "game/names/stage.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/model/grid.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_model.h"
#include "game/player/model/transport.h"
#include "game/player/presenter/model_receiver.h"
#include "game/sound/sound_manager.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/kumono_ito.h"
#include "game/stage/logic/primary.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/count_soot.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/button_exchange_equip.h"
#include "game/ui/windows/button_take_drop_item.h"
#include "game/ui/windows/option_window.h"
#include "game/ui/windows/skillet_window.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

Stage FindHome(const Sequence& flow) {
  if (flow.Stage.Primary.Information.NowCategory == StageCategory::VOID) return Stage::ASH_DRIFT_02;
  return flow.StageNow() == Stage::INTRODUCTION ? Stage::INTRODUCTION : Stage::LOBBY;
}

/// The retry point, once he has come past it.
stage::ObjectLocation FindRetryPoint(const Sequence& flow) {
  const auto& retry = flow.Stage.Primary.RetryPoint;
  return retry.Passed() ? retry.Location : flow.Stage.Primary.StartPoint.Location;
}

}  // namespace

engine::Script RunRecallToLobby(Sequence& flow) {
  const Stage home = FindHome(flow);
  flow.Player.Transport.Stage.Set(home, -1, -1, 0, 0, 0);
  co_await flow.NextStep();
  flow.UI.EnemyHP.Hide(true);
  flow.World.CameraWork.TrackRecall(1.44f);
  flow.World.BackPict.ScrollFieldOut(1.44f);
  co_await WaitAndCover(flow, 1.44f, 0.5f);
  LeaveStage(flow, {.DropItemsGoBack = false, .ExtraRowsWither = true});
  flow.Player.Whole.Initialize();
  EnterStage(flow, home, {.Arrival = Arrival::WARP_POINT});
  Uncover(flow);  // at once: a gift that he is loaded with may have ended the dark
  flow.Body.SpriteHide();
  if (home == Stage::INTRODUCTION) flow.Body.Wait();
  co_await flow.NextStep();
  flow.World.BackPict.ScrollFieldIn(2.12f);
  LandCamera(flow, 2.24f);
  flow.UI.Map.FollowStage();
  flow.Root.Singleton.Sound.BGM.Play(EnumBGM::BGM_27_ASH_NEST, 5);
  co_await flow.Wait(2);
  co_await flow.NextStep();
  flow.Player.Grid.Freeze.Stop();
  flow.GoTo(Schedule::DEAD_RECALL_FIELD_IN);
}

engine::Script RunRecallToStartPoint(Sequence& flow) {
  co_await flow.NextStep();
  const auto retry = FindRetryPoint(flow);
  const auto* const found = flow.Stage.Field.FindGround(retry.X, retry.Y);
  if (!found) engine::LogInformation("NotFoundGround");
  const auto& ground = found ? *found : flow.Stage.Field.ExceptionGround();
  flow.StageView.StageObject.JointLock.Hide();
  flow.UI.EnemyHP.Hide(true);
  flow.World.CameraWork.TrackTo(1.08f, ground.ViewX() + ground.CameraShiftViewXY.x + 37,
                                ground.ViewY() + ground.CameraShiftViewXY.y - 37, true);
  co_await flow.Wait(1.48f);
  flow.World.PhantomObject.Enemy.RetryAll();
  flow.Player.Whole.Initialize();
  EnterCell(flow, ground.X, ground.Y, false);
  flow.Stage.StageObject.KumonoIto.FollowStage();
  flow.UI.Map.FollowStage();
  flow.Body.SpriteHide();
  co_await flow.NextStep(3);
  flow.Player.Grid.Freeze.Stop();
  flow.GoTo(Schedule::DEAD_RECALL_FIELD_IN);
}

engine::Script RunRecallFieldIn(Sequence& flow) {
  co_await flow.NextStep();
  flow.Player.HP.Revive();
  flow.UI.CountSoot.FollowWeapon();
  flow.UI.Button_ExchangeEquip.FollowFirstTime();
  flow.UI.SkilletWindow.OnStep();
  flow.UI.Button_TakeDropItem.OnStep();
  flow.UI.OptionWindow.Clear();  // while it is open, the pads are moved, and not he
  co_await flow.Wait(0.16f);
  if (flow.StageNow() == Stage::INTRODUCTION) {
    flow.Body.Wait();
  } else {
    flow.Body.Appeal();
    flow.Player.EnchantVariantStates.EnchantBind.CreateViewRope();
    Puff(flow, 0, -4);
    flow.Root.Singleton.Sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  }
  PlayMusicOfPlace(flow);
  flow.Save.Ask();  // until now the files hold a dead man's last strength, and where he fell
  co_await flow.Wait(0.32f);
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
  flow.World.PhantomObject.Presenter.Grid.OnArrival();
}

}  // namespace game::flow
