// Back to life: at home, or where he fell.

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/presenter/logic_receiver.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/spider_thread.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/option_window.h"
#include "game/ui/windows/skillet_window.h"
#include "game/ui/windows/take_buttons.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

Stage FindHome(const Sequence& flow) {
  if (flow.Stage.Settings.Loaded.NowCategory == StageCategory::VOID) return Stage::ASH_DRIFT_02;
  return flow.StageNow() == Stage::INTRODUCTION ? Stage::INTRODUCTION : Stage::LOBBY;
}

/// The lamp, once he has come past it.
stage::ObjectLocation FindLamp(const Sequence& flow) {
  const auto& retry = flow.Stage.Settings.Lamp;
  return retry.Passed() ? retry.Location : flow.Stage.Settings.StartPoint.Location;
}

}  // namespace

engine::Script RunRecallToLobby(Sequence& flow) {
  const Stage home = FindHome(flow);
  flow.Player.FlowRequests.Stage.Set(home, -1, -1, 0, 0, 0);
  co_await flow.NextStep();
  flow.UI.EnemyHP.Hide(true);
  flow.World.CameraWork.TrackRecall(1.44f);
  flow.World.Background.ScrollFieldOut(1.44f);
  co_await WaitAndCover(flow, 1.44f, 0.5f);
  LeaveStage(flow, {.DropItemsGoBack = false, .ExtraRowsWither = true});
  flow.Player.Whole.Initialize();
  EnterStage(flow, home, {.Arrival = Arrival::WARP_POINT});
  Uncover(flow);  // at once: a gift that he is loaded with may have ended the dark
  flow.Body.Hide();
  if (home == Stage::INTRODUCTION) flow.Body.Wait();
  co_await flow.NextStep();
  flow.World.Background.ScrollFieldIn(2.12f);
  LandCamera(flow, 2.24f);
  flow.UI.Map.FollowStage();
  flow.Root.Shared.Sound.BGM.Play(EnumBGM::BGM_27_ASH_NEST, 5);
  co_await flow.Wait(2);
  co_await flow.NextStep();
  flow.Player.Grid.Freeze.Stop();
  flow.GoTo(FlowState::DEAD_RECALL_FIELD_IN);
}

engine::Script RunRecallToStartPoint(Sequence& flow) {
  co_await flow.NextStep();
  const auto retry = FindLamp(flow);
  const auto* const found = flow.Stage.Field.GroundAt(retry.X, retry.Y);
  if (!found) engine::LogInformation("NotFoundGround");
  const auto& ground = found ? *found : flow.Stage.Field.AnyGround();
  flow.StageView.StageObject.JointLock.Hide();
  flow.UI.EnemyHP.Hide(true);
  flow.World.CameraWork.TrackTo(1.08f, ground.ViewX() + ground.CameraShift.x + 37,
                                ground.ViewY() + ground.CameraShift.y - 37, true);
  co_await flow.Wait(1.48f);
  flow.World.Actors.Enemies.RetryAll();
  flow.Player.Whole.Initialize();
  EnterCell(flow, ground.X, ground.Y, false);
  flow.Stage.Things.SpiderThread.FollowStage();
  flow.UI.Map.FollowStage();
  flow.Body.Hide();
  co_await flow.NextStep(3);
  flow.Player.Grid.Freeze.Stop();
  flow.GoTo(FlowState::DEAD_RECALL_FIELD_IN);
}

engine::Script RunRecallFieldIn(Sequence& flow) {
  co_await flow.NextStep();
  flow.Player.HP.Revive();
  flow.UI.SootCount.FollowWeapon();
  flow.UI.ExchangeButton.FollowFirstTime();
  flow.UI.SkilletWindow.OnStep();
  flow.UI.TakeButtons.OnStep();
  flow.UI.OptionWindow.Close();  // while it is open, the pads are moved, and not he
  co_await flow.Wait(0.16f);
  if (flow.StageNow() == Stage::INTRODUCTION) {
    flow.Body.Wait();
  } else {
    flow.Body.Appeal();
    flow.Player.Gifts.ChainGift.UpdateRope();
    Puff(flow, 0, -4);
    flow.Root.Shared.Sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  }
  PlayMusicOfPlace(flow);
  flow.Save.RequestSave();  // until now the files hold a dead man's last strength, and where he fell
  co_await flow.Wait(0.32f);
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
  flow.World.Actors.Presenter.Grid.OnArrival();
}

}  // namespace game::flow
