// How the game comes from its start into play.

#include "engine/screen.h"
#include "game/core/component_root.h"
#include "game/names/schedule.h"
#include "game/names/stage.h"
#include "game/names/text_id.h"
#include "game/player/enchant/enchant_variant_states.h"
#include "game/player/items/inventory_manager.h"
#include "game/player/items/track_usagi_link.h"
#include "game/player/model/grid.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_model.h"
#include "game/player/model/transport.h"
#include "game/player/view/player_animation.h"
#include "game/sound/sound_manager.h"
#include "game/ui/status/variant_states.h"
#include "game/ui/windows/button_bag.h"
#include "game/ui/windows/button_exchange_equip.h"
#include "game/ui/windows/button_inventory.h"
#include "game/ui/windows/drag_frame.h"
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
  flow.Body.SpriteHide();
  flow.Root.Singleton.Sound.MasterVolume.Initialize(Percent(property.SoundVolume_BGM),
                                                    Percent(property.SoundVolume_SE));
  flow.Root.PlayPad.Load(property);
  flow.UI.Button_DragCockpict.LoadFromSaveData();
  flow.UI.Button_DragMap.LoadFromSaveData();
  flow.UI.Button_Bag.LoadFromSaveData();
  flow.UI.Button_ExchangeEquip.LoadPlace();
  flow.UI.Button_Inventory.LoadPlace();
  flow.UI.ItemDetailWindow.LoadPlace();
}

}  // namespace

engine::Script RunInitialize(Sequence& flow) {
  flow.UI.Fade.Play(0, 1, 1);  // nobody sees the world being built
  co_await flow.NextStep();
  LoadSettings(flow);
  co_await flow.NextStep();
  const Stage saved = flow.Save.Property.CacheData().NowStageNumber;
  flow.Player.Transport.Stage.Set(saved, -1, -1, 0, 0, 0);
  EnterStage(flow, saved, {.RevertsCarrySword = true, .BackdropY = 0});
  flow.UI.VariantStatesV2.ShowTitle();
  co_await flow.NextStep(3);
  const bool isNewGame = flow.StageNow() == Stage::INTRODUCTION;
  flow.GoTo(isNewGame ? Schedule::FIRST_TIME_OPENING_WAIT : Schedule::FIELD_IN);
}

/// He lands on the stage.
engine::Script RunFieldIn(Sequence& flow) {
  co_await flow.NextStep();
  ShowInterface(flow);
  flow.UI.Fade.Play(0.4f, 1, 0);  // only now the camera is in its place
  flow.World.BackPict.ScrollFieldIn(2.12f);
  LandCamera(flow, 2.24f);
  co_await flow.Wait(3);
  flow.Body.Appeal();
  flow.Player.EnchantVariantStates.EnchantBind.CreateViewRope();
  PlayMusicOfPlace(flow);
  Puff(flow, 0, 0);
  co_await flow.Wait(0.32f);
  co_await flow.NextStep(2);
  ReleasePlayer(flow);
  if (flow.Save.TakeMended()) flow.UI.MessageBox.Display(TextID::MSG_SAVE_MENDED, kMendedTime);
}

}  // namespace game::flow
