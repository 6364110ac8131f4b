#pragma once

#include <algorithm>
#include <span>

#include "engine/fonts.h"
#include "engine/random.h"
#include "engine/session.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/core/data_asset_text.h"
#include "game/core/game_root.h"
#include "game/core/language.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/names/flow_state.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/ground.h"
#include "game/ui/status/land_title.h"
#include "game/ui/status/soot_count.h"
#include "game/ui/widgets/spot.h"
#include "game/ui/windows/bag_button.h"
#include "game/ui/windows/exchange_button.h"
#include "left_game.h"
#include "sight.h"

/// The whole game on one stage and in one language, and a hand that sets the hero and his things where they are wanted.
class Stagehand {
 public:
  using Gifts = game::GiftList;

  Stagehand(engine::Session& session, const game::DataRoot& data, game::Stage stage, game::SystemLanguage language)
      : Session(session), Data(data), Root(Saved(stage, language)) {
    if (stage == game::Stage::INTRODUCTION) return;
    PassTo(game::FlowState::WAIT_FIELD);
    Player.HP.StartInvincible(60);
    Pass(2);  // until he has landed
    UI.LandTitle.Hide();
    for (std::size_t i = 0; i < Player.Inventory.ItemBox.size(); ++i) Player.Inventory.ItemBox[i].IsUnlocked = true;
    Arm(game::ItemName::CLAYMORE, {game::Gift::HP_S1, game::Gift::ATK_S1});
  }

  engine::Session& Session;
  const game::DataRoot& Data;
  game::GameRoot Root;
  game::ui::UIRoot& UI = Root.UI;
  game::stage::StageLogic& Stage = Root.World.Stage.Logic;
  game::ActorRoot& World = Root.World.Actors;
  game::player::PlayerParts& Player = World.Player;

  void Pass(float seconds) { Session.Steps(engine::Nearest(seconds * 60)); }
  void PassTo(game::FlowState state) {
    for (int step = 0; step < 3600 && Root.Flow.State() != state; ++step) Session.Steps(1);
  }
  void Hold(engine::Point place, float seconds) {
    Session.Press(place);
    Pass(seconds);
    Session.Release(place);
    Pass(0.2f);
  }
  void Tap(std::string_view feature, std::string_view part) { Hold(See(feature, part).value(), 0.05f); }

  game::ItemData Thing(game::ItemName name, const Gifts& gifts = {}) const {
    game::ItemData thing;
    constexpr int kSoot = 37;  // of two digits: that is seen, too
    thing.Load(name, Data.ItemOf(name).HP_MAX, 0, kSoot, 0, {}, gifts, Data);
    return thing;
  }
  void Put(std::size_t box, game::ItemName name, const Gifts& gifts = {}) {
    Player.Inventory.ItemBox[box].ItemData = Thing(name, gifts);
  }
  void Arm(game::ItemName name, const Gifts& gifts = {}) {
    Put(0, name, gifts);
    Player.Inventory.ItemBox[0].EquipState = game::EquipState::MAIN;
    Player.Whole.FollowWeapon();
    UI.SootCount.FollowSoot();
    UI.ExchangeButton.Follow();
  }
  void Drop(int columnsAhead, game::ItemName name, const Gifts& gifts = {}) {
    Stage.LeaveDropItem({.X = Player.Grid.X() + columnsAhead,
                         .Y = Player.Grid.Y(),
                         .FlyTime = 0.36f,
                         .ItemData = Stage.NewItem(name, 0, 0, gifts)},
                        Player.Grid.FieldIndex());
  }

  /// He stands there, and nothing harms him.
  void Stand(int x, int y) {
    Player.HP.StartInvincible(60);
    Player.Grid.Enter(x, y, Stage.Ground.CellAt(x, y)->FieldIndex, true);
    World.View.DrawnPlace.ViewXY(Player.Grid.ViewX(), Player.Grid.ViewY());
    Pass(1.5f);  // until the camera is there
  }
  void Stand(const auto& place) { Stand(place.X, place.Y); }

  void OpenBag() { Hold(UI.BagButton.Place(), 0.6f); }
  void OpenOptions() { Tap("OptionToggle", "UI_PushButton"); }

  /// Of all texts whose names begin so, those that take the most room in this language come first.
  std::vector<game::TextID> Widest(std::string_view kind) const {
    std::vector<game::TextID> texts;
    for (const auto& tag : Data.TextTag) {
      if (engine::NameOf(tag.TEXT_ID).starts_with(kind)) texts.push_back(tag.TEXT_ID);
    }
    std::ranges::stable_sort(texts, std::greater(), [this](game::TextID text) { return WidthOf(text); });
    return texts;
  }
  float WidthOf(game::TextID text) const { return engine::Fonts::Get().WidthOf(Data.TextOf(text)); }

 private:
  /// Before the game begins, so that it finds what is left there.
  const game::DataRoot& Saved(game::Stage stage, game::SystemLanguage language) const {
    engine::SeedRandom(1);
    LeaveGame({.NowStageNumber = stage, .UseLanguage = static_cast<int>(language)});
    return Data;
  }
};
