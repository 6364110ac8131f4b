// After his death the player goes on at home, or on the stage where he died.

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/enemy/enemy_list.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/presenter/logic_receiver.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/enemy_hp.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/windows/exchange_button.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

/// The ash nest; for whoever dies in the void, the ash drift.
Stage FindHome(const Sequence& flow) {
  return flow.Stage.Settings.Loaded.NowCategory == StageCategory::VOID ? Stage::ASH_DRIFT_02 : Stage::LOBBY;
}

/// The lamp, once the player has passed it.
stage::ObjectLocation FindRetryPoint(const Sequence& flow) {
  const auto& settings = flow.Stage.Settings;
  return settings.Lamp.IsPassed ? settings.Lamp.Location : settings.StartPoint.Location;
}

}  // namespace

engine::Script RunRecallToLobby(Sequence& flow) {
  const Stage home = FindHome(flow);
  flow.Player.FlowRequests.Stage.Set(home);  // until the player is there, nothing can hit him
  co_await flow.NextStep();
  HidePlaceSigns(flow);
  flow.World.CameraWork.TrackRecall(1.44f);
  flow.World.Background.ScrollFieldOut(1.44f);
  co_await WaitAndDarken(flow, 1.44f, 0.5f);
  LeaveStage(flow, {.PlantsWither = true});  // the slain stay dead: nobody dies to win their items again
  flow.Player.Whole.Initialize();
  EnterStage(flow, home, {.Arrival = Arrival::WARP_POINT});
  Brighten(flow);
  co_await flow.NextStep();
  flow.World.Background.ScrollFieldIn(2.12f);
  LandCamera(flow, 2.24f);
  flow.UI.Map.FollowStage();
  flow.Root.Shared.Sound.BGM.Play(EnumBGM::BGM_27_ASH_NEST, 5);  // at any home, until the player appears
  co_await flow.Wait(2);
  co_await flow.NextStep();
  flow.Player.Grid.Freeze.Stop();
  flow.Player.FlowRequests.Reset();
  flow.GoTo(FlowState::DEAD_RECALL_FIELD_IN);
}

engine::Script RunRecallToStartPoint(Sequence& flow) {
  co_await flow.NextStep();
  const auto retry = FindRetryPoint(flow);
  const auto* const found = flow.Stage.Ground.CellAt(retry.X, retry.Y);
  if (!found) engine::LogInformation("NotFoundGround");
  const auto& cell = found ? *found : flow.Stage.Ground.AnyCell();
  flow.StageView.StageObject.JointLock.Hide();
  flow.UI.EnemyHP.Hide(true);
  constexpr float kAside = 37;  // the player is seen left of the middle of the picture, and above it
  flow.World.CameraWork.TrackTo(1.08f, cell.ViewX() + cell.CameraShift.x + kAside,
                                cell.ViewY() + cell.CameraShift.y - kAside, true);
  co_await flow.Wait(1.48f);
  flow.World.Actors.Enemies.RetryAll();
  flow.Player.Whole.Initialize();
  EnterCell(flow, cell.X, cell.Y, false);
  flow.UI.Map.FollowStage();
  flow.Body.Hide();
  co_await flow.Pause(3);
  flow.Player.Grid.Freeze.Stop();  // the player may move as soon as he lives, while he still appears
  flow.GoTo(FlowState::DEAD_RECALL_FIELD_IN);
}

engine::Script RunRecallFieldIn(Sequence& flow) {
  co_await flow.NextStep();
  flow.Player.Whole.Revive();
  flow.UI.SootCount.FollowSoot();
  flow.UI.ExchangeButton.Follow();
  flow.UI.OnStep();  // closes what belongs to the place of his death
  co_await flow.Wait(0.16f);
  if (flow.StageNow() == Stage::INTRODUCTION) {
    flow.Body.Wait();  // there he has lain on the ground; elsewhere he was gone, and appears again
  } else {
    flow.Body.RaiseWeapon();
    flow.Player.Gifts.ChainGift.UpdateChain();
    Puff(flow, 0, -4);
    flow.Root.Shared.Sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  }
  PlayMusicOfPlace(flow);
  flow.Save.RequestSave();  // the last save has the player dead
  co_await flow.Wait(0.32f);
  co_await flow.Pause(2);
  flow.GoTo(FlowState::WAIT_FIELD);  // the player may be on his way again
  flow.World.Actors.Presenter.Grid.OnArrival();
}

}  // namespace game::flow
