#include "game_root.h"

#include "game/names/flow_state.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/soil.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/drag_frame.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/option_window.h"
#include "language.h"

namespace game {

using namespace save;

namespace {

/// A volume of 0.29 is a little less than that: without the addition it would lose a step at each start.
int ToPercent(float volume) { return static_cast<int>(volume * 100 + 0.001f); }

}  // namespace

GameRoot::GameRoot(const DataRoot& data) : Shared(data), World(Shared), UI(Shared, World.Stage.Logic, World.Actors) {
  ConnectSettings();
  World.Actors.Player.Whole.Connect(Shared.SaveData);
}

/// With open options, the pads are covered with handles.
bool GameRoot::IsPlaying() const { return Flow.State() == FlowState::WAIT_FIELD && !UI.OptionWindow.IsShown(); }

void GameRoot::ConnectSettings() {
  Shared.SaveData.Property.FillIn = [this](save::Property_BinaryData& record) {
    const auto& stage = World.Stage.Logic;
    const Stage now = stage.Settings.Loaded.Now;
    // While he falls, his sword is not the rabbit's yet: whoever ends the program then pulls it once more.
    const bool falls =
        Flow.State() == FlowState::TRANS_INTRO && World.Actors.Player.Inventory.Has(ItemName::USAGI_SWORD_ALIVE);
    if (now != Stage::NONE) record.NowStageNumber = falls ? Stage::INTRODUCTION : now;  // none is loaded yet
    record.CompletedGameCount = stage.Settings.Loaded.CompletedGameCount;
    record.UseLanguage = static_cast<int>(ChosenLanguage());
    record.Nutrient = stage.Soil.Value();
    record.SoundVolume_BGM = ToPercent(Shared.Sound.MasterVolume.BGM());
    record.SoundVolume_SE = ToPercent(Shared.Sound.MasterVolume.SE());
    record.DPIFactorVolume = engine::Nearest(engine::Screen::Get().RenderingScale() * 100);
    const auto keep = [](engine::Point place, float& x, float& y) { x = place.x, y = place.y; };
    keep(UI.BagButton.Wanted(), record.BagToggleWindow_X, record.BagToggleWindow_Y);
    keep(UI.ExchangeButton.Wanted(), record.ExchangeWindow_X, record.ExchangeWindow_Y);
    keep(UI.CockpitFrame.Wanted(), record.CockpitWindow_X, record.CockpitWindow_Y);
    keep(UI.MapFrame.Wanted(), record.MapWindow_X, record.MapWindow_Y);
    keep(UI.BagWindow.Wanted(), record.InventoryWindow_X, record.InventoryWindow_Y);
    keep(UI.ItemDetailWindow.Wanted(), record.ItemDetailWindow_X, record.ItemDetailWindow_Y);
    PlayPads.Save(record);
  };
}

}  // namespace game
