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
#include "game/names/text_id.h"
#include "game/player/view/player_view.h"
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

  Stagehand(engine::Session& session, const game::DataRoot& data, game::Stage stage, game::SystemLanguage language);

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

  game::ItemData Thing(game::ItemName name, const Gifts& gifts = {}) const;
  void Put(std::size_t box, game::ItemName name, const Gifts& gifts = {});
  void Arm(game::ItemName name, const Gifts& gifts = {});
  void Drop(int columnsAhead, game::ItemName name, const Gifts& gifts = {});

  /// He stands there, and nothing harms him.
  void Stand(int x, int y);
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
