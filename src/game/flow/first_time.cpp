// How a game begins: the opening, the fall into the ash drift, and the arrival in the nest.

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/game_root.h"
#include "game/effect/effects.h"
#include "game/names/flow_state.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/view/view_root.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/map.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/windows/ember_picture.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/fade.h"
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

/// The player runs into the first wood.
engine::Script RunFirstTimeIntroIn(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  flow.Body.Load(flow.Player.Inventory.InHand().ItemData);  // only now: on this stage he has no ears yet
  flow.World.CameraWork.TrackDefault(0.1f);
  co_await flow.NextStep();
  ShowInterface(flow);
  co_await flow.Wait(1.44f);
  sound.BGM.Play(EnumBGM::BGM_25_OPENING, 0.41f);
  co_await flow.Wait(4.71f);
  co_await flow.NextStep();

  sound.BGM.Stop(1.44f);
  flow.UI.Opening.FadeOut(1.44f);
  flow.World.Actors.Effect.BlackSheet.Play(3.08f, 1, kPlayerShadowDepth, 1, 0);
  co_await flow.Wait(0.01f);
  flow.Body.RunIn(2.88f, 3 * kColumnWidth);
  co_await flow.Wait(1.08f);
  flow.UI.Opening.Close();
  co_await flow.Wait(1.04f);
  flow.Body.Wait();
  PlayMusicOfPlace(flow);
  co_await flow.Wait(0.64f);
  flow.UI.LandTitle.Show();
  co_await flow.Pause(2);
  ReleasePlayer(flow);
}

namespace {

/// The share of HP that the first sword still has, or the player when it is in his hand or left behind.
float HealthOfSword(const Sequence& flow) {
  const auto& bag = flow.Player.Inventory;
  const int box = bag.FindIndex(ItemName::USAGI_SWORD_ALIVE);
  if (box < 0 || box == bag.InHandIndex()) return flow.Player.HP.Share();
  const auto& sword = bag.ItemBox[static_cast<std::size_t>(box)].ItemData;
  return static_cast<float>(sword.HP()) / static_cast<float>(flow.Player.Data.ItemOf(sword.ItemName()).HP_MAX);
}

/// The first sword becomes the rabbit's sword. That one has more HP, but the same share of them is left.
void TakeRabbitSword(Sequence& flow) {
  const float health = HealthOfSword(flow);
  flow.Player.Whole.TurnIntoRabbitSword();
  const int most = flow.Player.Parameter.MaxHP();
  flow.Player.HP.FollowWeapon(std::max(1, engine::Nearest(health * static_cast<float>(most))), most);
  flow.Save.RequestSave();
  flow.Body.Load(flow.Player.Inventory.InHand().ItemData);  // now with ears, even if he has left that sword behind
  flow.Root.Shared.Sound.SE.Play(EnumSE::SE048_INJECTION_POPUP_EAR);
  flow.Body.PlayPose("EX_STANDUP_EAR", 0.06f);
  flow.UI.ExchangeButton.Follow();
  flow.UI.SootCount.FollowSoot();
  flow.UI.StateBars.ShowTitle();
}

}  // namespace

/// The player pulls a sword out of the ground, and falls into the ash drift.
engine::Script RunFirstTimeAshIn(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  const Stage next = flow.Player.FlowRequests.Stage.StageName;
  if (next == Stage::NONE) co_return co_await TurnBack(flow);
  co_await flow.NextStep();
  flow.UI.PullSwordButton.Hide();
  flow.Body.Hide();
  flow.View.DrawnPlace.Stop();  // he may have begun a step
  flow.View.DrawnPlace.ViewX(flow.Player.Grid.ViewX());
  flow.StageView.StageObject.HideAshSwordGate();
  flow.View.PullSword.PullAndAbsorb();
  co_await flow.Wait(7.22f);
  flow.UI.EmberPicture.Fade(0.66f, 0, 1);
  co_await flow.Wait(2.88f);

  LeaveStage(flow, {});  // he never comes back to the first wood
  flow.World.Actors.Effect.LightPole.Hide();
  flow.World.Actors.Effect.LightBall.Hide();
  flow.StageView.GroundView.Hide();
  co_await flow.NextStep();
  EnterStage(flow, next, {.IsAnnounced = true});
  flow.View.PullSword.Hide();
  flow.UI.PullSwordButton.Close();
  co_await flow.NextStep();
  flow.World.Background.Center();
  flow.World.CameraWork.TrackLanding(0.16f, 0, 0);
  flow.UI.EmberPicture.Fade(0.31f, 1, 0);
  co_await FallIntoDrift(flow, EnumSE::SE047_INJECTION_LANDING);
  co_await flow.Wait(2.72f);
  TakeRabbitSword(flow);
  co_await flow.Wait(1.24f);
  flow.Player.Gifts.ChainGift.UpdateChain();
  flow.UI.LandTitle.Show();
  sound.BGM.Play(EnumBGM::BGM_03_FIELD_ASH, 0);
  flow.UI.Map.FollowStage();
  flow.UI.EmberPicture.Close();
  co_await flow.Pause(2);
  ReleasePlayer(flow);
}

/// The player lands in the nest, and the camera shows him the monument.
engine::Script RunFirstTimeLobbyIn(Sequence& flow) {
  sound::SoundRoot& sound = flow.Root.Shared.Sound;
  co_await flow.NextStep();
  flow.UI.Map.Hide();  // until he wakes the monument
  flow.Body.LandOnStage();
  for (const float after : {0.61f, 1.03f}) sound.SE.Play(EnumSE::SE056_MOVE_LANDING, after);
  sound.BGM.Play(EnumBGM::SILENCE);
  co_await flow.Wait(1.32f);
  flow.Body.Wait();
  flow.Player.Gifts.ChainGift.UpdateChain();
  co_await flow.Wait(0.32f);
  const auto& monument = flow.Stage.Things.Monument.Location;
  flow.World.CameraWork.TrackTo(2.88f, monument.ViewX(), monument.ViewY() - 47, false);
  co_await flow.Wait(3.71f);
  flow.World.CameraWork.TrackDefault(1);
  co_await flow.Pause(2);
  ReleasePlayer(flow);
}

}  // namespace game::flow
