// How the game comes from its start into play.

#include "game/core/game_root.h"
#include "game/names/flow_state.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_animation.h"
#include "game/sound/sound_root.h"
#include "game/ui/status/state_bars.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/drag_frame.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/fade.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/message_box.h"
#include "sequences.h"
#include "stage_change.h"

namespace game::flow {

namespace {

constexpr float kMendedTime = 6;

float Percent(int percent) { return static_cast<float>(percent) / 100; }

void LoadSettings(Sequence& flow) {
  const auto& property = flow.Save.Property.CacheData();
  engine::Screen::Get().RenderingScale(std::clamp(Percent(property.DPIFactorVolume), 0.25f, 2.f));
  flow.World.CameraWork.FitScreen();
  const bool hadFallen = flow.Player.Inventory.InHand().ItemData.HP() <= 0;
  flow.Player.Whole.Initialize();
  if (hadFallen) flow.Player.HP.Revive();
  flow.Player.Grid.Freeze.Start();
  flow.Body.Hide();
  flow.Root.Shared.Sound.MasterVolume.Initialize(Percent(property.SoundVolume_BGM), Percent(property.SoundVolume_SE));
  flow.Root.PlayPads.Load(property);
  flow.UI.CockpitFrame.LoadPlace();
  flow.UI.MapFrame.LoadPlace();
  flow.UI.BagButton.LoadPlace();
  flow.UI.ExchangeButton.LoadPlace();
  flow.UI.BagWindow.LoadPlace();
  flow.UI.ItemDetailWindow.LoadPlace();
}

}  // namespace

engine::Script RunInitialize(Sequence& flow) {
  flow.UI.Fade.Play(0, 1, 1);  // nobody sees the world being built
  co_await flow.NextStep();
  LoadSettings(flow);
  co_await flow.NextStep();
  const Stage saved = flow.Save.Property.CacheData().NowStageNumber;
  flow.Player.FlowRequests.Stage.Set(saved, -1, -1, 0, 0, 0);
  EnterStage(flow, saved, {.BackdropY = 0});
  flow.UI.StateBars.ShowTitle();
  co_await flow.NextStep(3);
  const bool isNewGame = flow.StageNow() == Stage::INTRODUCTION;
  flow.GoTo(isNewGame ? FlowState::FIRST_TIME_OPENING_WAIT : FlowState::FIELD_IN);
}

/// He lands on the stage.
engine::Script RunFieldIn(Sequence& flow) {
  co_await flow.NextStep();
  ShowInterface(flow);
  flow.UI.Fade.Play(0.4f, 1, 0);  // only now the camera is in its place
  flow.World.Background.ScrollFieldIn(2.12f);
  LandCamera(flow, 2.24f);
  co_await flow.Wait(3);
  flow.Body.Appeal();
  flow.Player.Gifts.ChainGift.UpdateRope();
  PlayMusicOfPlace(flow);
  Puff(flow, 0, 0);
  co_await flow.Wait(0.32f);
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
  if (flow.Save.TakeMended()) flow.UI.MessageBox.Show(TextID::MSG_SAVE_MENDED, kMendedTime);
}

}  // namespace game::flow
