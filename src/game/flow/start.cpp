// From the start of the program to the first step of the player.

#include "game/core/game_root.h"
#include "game/names/flow_state.h"
#include "game/names/text_id.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/presenter/logic_receiver.h"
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

float ToShare(int percent) { return static_cast<float>(percent) / 100; }

void LoadSettings(Sequence& flow) {
  const auto& property = flow.Save.Property.CacheData();
  engine::Screen::Get().RenderingScale(ToShare(property.DPIFactorVolume));
  flow.World.CameraWork.FitScreen();
  flow.Player.Whole.Initialize();
  if (flow.Player.HP.Current() <= 0) flow.Player.Whole.Revive();  // he was dead as the program ended
  flow.Player.Grid.Freeze.Start();
  flow.Root.Shared.Sound.MasterVolume.BGM(ToShare(property.SoundVolume_BGM));
  flow.Root.Shared.Sound.MasterVolume.SE(ToShare(property.SoundVolume_SE));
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
  flow.UI.Fade.Play(0, 1, 1);  // black until the stage is there
  co_await flow.NextStep();
  LoadSettings(flow);
  co_await flow.NextStep();
  const Stage saved = flow.Save.Property.CacheData().NowStageNumber;
  flow.Player.FlowRequests.Stage.Set(saved);  // he is on his way there, until he may move
  EnterStage(flow, saved, {});
  flow.World.Background.Center();  // a new game does not scroll it in
  flow.UI.StateBars.ShowTitle();
  co_await flow.Pause(3);
  const bool isNewGame = flow.StageNow() == Stage::INTRODUCTION;  // or he never left the first wood
  flow.GoTo(isNewGame ? FlowState::FIRST_TIME_OPENING_WAIT : FlowState::FIELD_IN);
}

/// The player appears on the stage where he was saved.
engine::Script RunFieldIn(Sequence& flow) {
  co_await flow.NextStep();
  ShowInterface(flow);
  flow.UI.Fade.Play(0.4f, 1, 0);
  flow.World.Background.ScrollFieldIn(2.12f);
  LandCamera(flow, 2.24f);
  co_await flow.Wait(3);
  flow.Body.RaiseWeapon();
  flow.Player.Gifts.ChainGift.UpdateChain();
  PlayMusicOfPlace(flow);
  Puff(flow, 0, 0);
  co_await flow.Wait(0.32f);
  co_await flow.Pause(2);
  ReleasePlayer(flow);
  flow.World.Actors.Presenter.Grid.OnArrival();
  // Who starts in the first wood does not come by here: he has hardly anything to lose, and is not told.
  if (flow.Save.TakeMended()) flow.UI.MessageBox.Show(TextID::MSG_SAVE_MENDED, 6);
}

}  // namespace game::flow
