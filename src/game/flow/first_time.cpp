// What happens only once in a game: the opening, the fall into the drift, the first sight of the nest.

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/game_root.h"
#include "game/effect/effect.h"
#include "game/names/flow_state.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/fade.h"
#include "game/ui/windows/first_ash_in_window.h"
#include "game/ui/windows/opening.h"
#include "game/ui/windows/opening_logo.h"
#include "game/ui/windows/pull_sword_button.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

engine::Script RunFirstTimeOpeningWait(Sequence& flow) {
  co_await flow.NextStep();
  flow.UI.OpeningLogo.Show();
  flow.UI.Fade.Play(0.4f, 1, 0);
  do co_await flow.NextStep();
  while (!flow.UI.OpeningLogo.IsCompleted());
  co_await flow.Wait(1);
  flow.UI.Opening.Show();
  co_await flow.Wait(0.16f);
  while (!flow.UI.Opening.IsCompleted()) co_await flow.NextStep();
  flow.UI.OpeningLogo.Close();
  co_await flow.Wait(0.16f);
  co_await flow.NextStep();
  flow.GoTo(FlowState::FIRST_TIME_INTRO_IN);
}

/// He runs into the wood.
engine::Script RunFirstTimeIntroIn(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  const auto& start = flow.Stage.Settings.StartPoint.Location;
  EnterCell(flow, start.X, start.Y, true);
  flow.Body.Load(flow.Player.Inventory.InHand().ItemData);  // his things were read before the wood was known
  flow.Body.Hide();
  flow.World.CameraWork.TrackDefault(0.1f);
  co_await flow.NextStep();
  ShowInterface(flow);
  co_await flow.Wait(1.44f);
  sound.BGM.Play(EnumBGM::BGM_25_OPENING, 0.41f);
  co_await flow.Wait(4.24f);
  co_await flow.Wait(0.44f);
  co_await flow.NextStep();

  flow.Body.Hide();
  sound.BGM.Stop(1.44f);
  flow.UI.Opening.FadeOut(1.44f);
  flow.World.Actors.Effect.BlackSheet.Play(3.08f, 1, flow.Player.Grid.ViewX(), flow.Player.Grid.ViewY(),
                                           kPlayerShadowDepth, 1, 0);
  co_await flow.Wait(0.01f);
  flow.Body.ExtraRun(2.88f, 111);
  co_await flow.Wait(1.08f);
  flow.UI.Opening.Hide();
  flow.UI.Opening.Close();
  flow.UI.OpeningLogo.Close();
  co_await flow.Wait(1.04f);
  flow.Body.Wait();
  PlayMusicOfPlace(flow);
  co_await flow.Wait(0.64f);
  flow.UI.LandTitle.Show();
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
}

namespace {

/// The share of its life that the sword still has, also while he has another weapon in his hand.
float HealthOfSword(const Sequence& flow) {
  const auto& bag = flow.Player.Inventory;
  const int box = bag.FindIndex(ItemName::USAGI_SWORD_ALIVE);
  if (box < 0 || box == bag.InHandIndex()) return flow.Player.HP.Share();
  const auto& sword = bag.ItemBox[static_cast<std::size_t>(box)].ItemData;
  return static_cast<float>(sword.HP()) / static_cast<float>(flow.Player.Data.ItemOf(sword.ItemName()).HP_MAX);
}

/// What he has pulled out of the ground becomes a rabbit.
void TakeRabbitSword(Sequence& flow) {
  const float health = HealthOfSword(flow);
  flow.Player.Whole.TurnIntoRabbitSword();
  // The new sword bears three times as much; who fell unhurt is unhurt.
  const int most = flow.Player.Parameter.MaxHP();
  flow.Player.HP.FollowWeapon(std::max(1, engine::Nearest(health * static_cast<float>(most))), most);
  flow.Save.RequestSave();
  flow.Body.Load(flow.Player.Inventory.InHand().ItemData);
  flow.World.Actors.Input.LoadWeapon();
  flow.View.DrawnPlace.ViewX(flow.Player.Grid.ViewX());
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE048_INJECTION_POPUP_EAR);
  flow.Body.PlayPose("EX_STANDUP_EAR", 0.06f);
  flow.UI.Command.FollowWeapon();
  flow.UI.ExchangeButton.FollowInHand();
  flow.UI.SootCount.FollowWeapon();
  flow.Player.Gifts.FollowWeapon();
  flow.UI.StateBars.ShowTitle();
}

}  // namespace

/// He pulls the sword, and falls through the world.
engine::Script RunFirstTimeAshIn(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  const Stage next = flow.Player.FlowRequests.Stage.StageName;
  if (next == Stage::NONE) co_return co_await TurnBack(flow);
  co_await flow.NextStep();
  flow.UI.PullSwordButton.Hide();
  flow.Body.Hide();
  flow.StageView.StageObject.HideInjectionGate();
  flow.View.PullSword.PullAndAbsorb();
  co_await flow.Wait(7.22f);
  flow.UI.FirstAshInWindow.Play(0.66f, 0, 1);
  co_await flow.Wait(2.88f);

  LeaveStage(flow, {});
  flow.World.Actors.Effect.LightPole.Hide();
  flow.World.Actors.Effect.LightBall.HideAll();
  flow.Body.Hide();
  flow.StageView.GroundView.Hide();
  co_await flow.NextStep();
  EnterStage(flow, next, {.IsAnnounced = true});
  flow.View.PullSword.Hide();
  flow.UI.PullSwordButton.Close();
  co_await flow.NextStep();
  flow.World.Background.Center();
  flow.World.CameraWork.TrackLanding(0.16f, 0, 0);
  flow.UI.FirstAshInWindow.Play(0.31f, 1, 0);
  co_await FallIntoDrift(flow, EnumSE::SE047_INJECTION_LANDING);
  co_await flow.Wait(2.72f);
  TakeRabbitSword(flow);
  co_await flow.Wait(1.24f);
  flow.Player.Gifts.ChainGift.UpdateRope();
  flow.UI.LandTitle.Show();
  sound.BGM.Play(EnumBGM::BGM_03_FIELD_ASH, 0);
  flow.UI.Map.FollowStage();
  flow.UI.FirstAshInWindow.Hide();
  flow.UI.FirstAshInWindow.Close();
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
}

/// He lands in the nest, and sees the monument.
engine::Script RunFirstTimeLobbyIn(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  co_await flow.NextStep();
  flow.UI.Map.Hide();
  flow.View.DrawnPlace.Stop();
  flow.Body.LandOnStage();
  for (const float after : {0.61f, 1.03f}) sound.SE.Play(EnumSE::SE056_MOVE_LANDING, after);
  sound.BGM.Play(EnumBGM::SILENCE);
  co_await flow.Wait(1.32f);
  flow.Body.Wait();
  flow.Player.Gifts.ChainGift.UpdateRope();
  co_await flow.Wait(0.32f);
  const auto& monument = flow.Stage.Things.Monument.Location;
  flow.World.CameraWork.TrackTo(2.88f, monument.ViewX(), monument.ViewY() - 47, false);
  co_await flow.Wait(2.24f);
  co_await flow.Wait(1.44f);
  flow.World.CameraWork.TrackDefault(1);  // from the monument he cannot be seen
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
}

}  // namespace game::flow
