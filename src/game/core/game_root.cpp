#include "game_root.h"

#include "game/names/flow_state.h"
#include "game/names/item_name.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/player_logic.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/soil.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/first_steps.h"
#include "game/ui/status/pad_look.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/bag_window.h"
#include "game/ui/windows/drag_frame.h"
#include "game/ui/windows/exchange_button.h"
#include "game/ui/windows/item_detail_window.h"
#include "game/ui/windows/option_window.h"
#include "language.h"

namespace game {

namespace {

/// Cuts off the fraction. The addition is for 0.53f: times 100, that is a little less than 53.
int ToPercent(float volume) { return static_cast<int>(volume * 100 + 0.001f); }

}  // namespace

/// What is seen of the pads, and the hand that shows a new player what they do.
struct GameRoot::Pads {
  explicit Pads(GameRoot& root)
      : Left(root.PlayPads.LEFT, -1),
        Right(root.PlayPads.RIGHT, 1),
        ThumbRest(root.World.Actors.Player, Left, Right, root.UI.Command),
        FirstSteps(root.UI, root.PlayPads, root.Voice, root.World.Actors.Player.Grid, root.World.Actors.Player.Action,
                   root.World.Actors.Player.Inventory) {}

  ui::PadLook Left, Right;
  ui::ThumbRest ThumbRest;
  ui::FirstSteps FirstSteps;
};

GameRoot::GameRoot(const DataRoot& data)
    : Shared(data), World(Shared), UI(Shared, World.Stage.Logic, World.Actors), pads_(std::make_shared<Pads>(*this)) {
  ConnectSettings();
  World.Actors.Player.Whole.Connect(Shared.SaveData);
}

/// While the options are open, the player can't use the pads.
bool GameRoot::IsPlaying() const { return Flow.State() == FlowState::WAIT_FIELD && !UI.OptionWindow.IsOpen(); }

void GameRoot::ConnectSettings() {
  Shared.SaveData.Property.FillIn = [this](save::Property_BinaryData& record) {
    const auto& stage = World.Stage.Logic;
    const Stage now = stage.Settings.Loaded.Now;
    // The player falls from the first stage to the second, and his first sword becomes the rabbit's only when he has
    // landed. When the program ends before that, he is on the first stage again.
    const bool isFalling =
        Flow.State() == FlowState::TRANS_INTRO && World.Actors.Player.Inventory.Has(ItemName::USAGI_SWORD_ALIVE);
    if (now != Stage::NONE) record.NowStageNumber = isFalling ? Stage::INTRODUCTION : now;
    record.CompletedGameCount = stage.Settings.Loaded.CompletedGameCount;
    record.UseLanguage = static_cast<int>(ChosenLanguage());
    record.Nutrient = stage.Soil.Value();
    record.SoundVolume_BGM = ToPercent(Shared.Sound.MasterVolume.BGM());
    record.SoundVolume_SE = ToPercent(Shared.Sound.MasterVolume.SE());
    record.DPIFactorVolume = engine::Nearest(engine::Screen::Get().RenderingScale() * 100);
    const auto savePlace = [](engine::Point place, float& x, float& y) { x = place.x, y = place.y; };
    savePlace(UI.BagButton.Wanted(), record.BagToggleWindow_X, record.BagToggleWindow_Y);
    savePlace(UI.ExchangeButton.Wanted(), record.ExchangeWindow_X, record.ExchangeWindow_Y);
    savePlace(UI.CockpitFrame.Wanted(), record.CockpitWindow_X, record.CockpitWindow_Y);
    savePlace(UI.MapFrame.Wanted(), record.MapWindow_X, record.MapWindow_Y);
    savePlace(UI.BagWindow.Wanted(), record.InventoryWindow_X, record.InventoryWindow_Y);
    savePlace(UI.ItemDetailWindow.Wanted(), record.ItemDetailWindow_X, record.ItemDetailWindow_Y);
    PlayPads.Save(record);  // with the length of a flick
  };
}

}  // namespace game
