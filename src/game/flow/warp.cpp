// The player warps to the warp point of a stage.

#include "game/core/game_root.h"
#include "game/paper/kit.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/landing.h"
#include "game/player/presenter/logic_receiver.h"
#include "game/sound/sound_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/map.h"
#include "game/ui/windows/option_toggle.h"
#include "game/ui/windows/option_window.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

engine::Script RunWarp(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  player::CatchShots(flow.Player);
  co_await flow.NextStep();
  flow.Player.Inventory.Close();
  flow.UI.OptionWindow.Close();
  flow.UI.Map.Hide();
  HidePlaceSigns(flow);
  co_await flow.NextStep();
  flow.View.DrawnPlace.ViewXY(flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY());
  flow.View.WarpChainRoll.Play();
  flow.Body.Hide();
  sound.SE.Play(EnumSE::SE044_INJECTION_CHAIN_ROLL);
  co_await flow.Wait(0.8f);
  Puff(flow, 4, -14);
  flow.Body.Hide();  // again: a pose that ended meanwhile has shown him
  sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  co_await flow.Wait(0.16f);
  flow.World.CameraWork.TrackRecall(1.44f);
  flow.World.Background.ScrollFieldOut(1.44f);
  co_await WaitAndDarken(flow, 1, 0.4f);

  flow.Body.Hide();  // once more, for the same reason
  flow.StageView.GroundView.Hide();
  LeaveStage(flow, {.EnemiesComeBack = true});  // unlike at a door, plants stay, and no thing follows the player
  co_await flow.NextStep();
  EnterStage(flow, flow.Player.Warp.To, {.Arrival = Arrival::WARP_POINT});
  flow.UI.OptionToggle.SaveGame();
  co_await flow.NextStep();
  Brighten(flow);
  LandCamera(flow, 2.24f);
  flow.World.Background.ScrollFieldIn(2.24f);
  co_await flow.Wait(1);

  sound.SE.Play(EnumSE::SE117_DROP_TO_ASH_DRIFT);  // his weapon falls from the sky, and he appears where it lands
  const float x = flow.View.DrawnPlace.ViewX(), y = flow.View.DrawnPlace.ViewY();
  const auto& weapon = flow.Player.Inventory.InHand().ItemData;
  const engine::Picture* const picture = paper::Kit::Get().Icon("item", weapon.Icon2D());
  flow.StageView.FlyingDropItem.Fly(picture, {.Seconds = 3, .Start = {x, y + 160}, .End = {x, y}});
  co_await flow.Wait(3);
  Puff(flow, 0, 0);
  flow.Body.Wait();
  flow.Player.Gifts.ChainGift.UpdateChain();
  sound.SE.Play(EnumSE::SE108_DROP_LINK_SMOKE);
  if (flow.StageNow() == Stage::LOBBY) {
    sound.BGM.Play(EnumBGM::BGM_30_BOSS_DEAD, 5);  // a soft beginning: the ash nest's own follows before it is loud
  } else {
    PlayMusicOfPlace(flow);
  }
  co_await flow.Wait(0.36f);
  flow.UI.Map.FollowStage();
  co_await flow.Wait(0.32f);
  PlayMusicOfPlace(flow);  // the nest's own follows only now; elsewhere it plays already
  co_await flow.Pause(2);
  flow.Player.Warp.Reset();
  ReleasePlayer(flow);
  flow.World.Actors.Presenter.Grid.OnArrival();
}

}  // namespace game::flow
