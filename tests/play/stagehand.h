#pragma once

#include <algorithm>
#include <span>

#include "engine/file.h"
#include "engine/fonts.h"
#include "engine/number.h"
#include "engine/random.h"
#include "engine/session.h"
#include "game/core/component_root.h"
#include "game/core/language.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/player/model/player_model.h"
#include "game/ui/widgets/spot.h"
#include "left_game.h"

/// The whole game on one stage and in one language, and a hand that sets the hero and his things where they are wanted.
class Stagehand {
 public:
  using Gifts = GenericUtility::ItemData::Enchants;

  Stagehand(engine::Session& session, const DataAsset::Root& data, ENUM::Stage stage,
            STATIC_LANGUAGE::SystemLanguage language)
      : Session(session), Data(data), Root(Saved(stage, language)) {
    if (stage == ENUM::Stage::INTRODUCTION) return;
    PassTo(ENUM::Schedule::WAIT_FIELD);
    Player.HP.HoldInvincible();
    Pass(2);  // until he has landed
    UI.MapNameCutIN.Hide();
    for (std::size_t i = 0; i < Player.Inventory.ItemBox.size(); ++i) Player.Inventory.ItemBox[i].IsUnlocked = true;
    Arm(ENUM::ItemName::CLAYMORE, {ENUM::Enchant::HP_S1, ENUM::Enchant::ATK_S1});
  }

  engine::Session& Session;
  const DataAsset::Root& Data;
  GameSystem::ComponentRoot Root;
  GameSystem::UIRoot& UI = Root.UI;
  GameSystem::World2D::Stage::Logic::LogicRoot& Stage = Root.World2D.Stage.Logic;
  GameSystem::World2D::PhantomObject::PhantomObjectRoot& World = Root.World2D.PhantomObject;
  GameSystem::World2D::PhantomObject::Player::Model::PlayerParts& Player = World.Player;

  void Pass(float seconds) { Session.Steps(engine::Nearest(seconds * 60)); }
  void PassTo(ENUM::Schedule state) {
    for (int step = 0; step < 3600 && Root.Flow.State() != state; ++step) Session.Steps(1);
  }
  void Hold(engine::Point place, float seconds) {
    Session.Press(place);
    Pass(seconds);
    Session.Release(place);
    Pass(0.2f);
  }

  GenericUtility::ItemData Thing(ENUM::ItemName name, const Gifts& gifts = {}) const {
    GenericUtility::ItemData thing;
    thing.Load(name, Data.ItemOf(name).HP_MAX, 0, 37, 0, {}, gifts, Data);
    return thing;
  }
  void Put(std::size_t box, ENUM::ItemName name, const Gifts& gifts = {}) {
    Player.Inventory.ItemBox[box].ItemData.Load(Thing(name, gifts));
  }
  void Arm(ENUM::ItemName name, const Gifts& gifts = {}) {
    Put(0, name, gifts);
    Player.Inventory.ItemBox[0].EquipState = ENUM::EquipState::MAIN;
    Player.Whole.FollowWeapon();
    Player.Inventory.OnLoad();
    UI.CountSoot.FollowWeapon();
    UI.Button_ExchangeEquip.FollowReady();
  }
  void Drop(int columnsAhead, ENUM::ItemName name, const Gifts& gifts = {}) {
    Stage.LeaveDropItem({.X = Player.Grid.X() + columnsAhead,
                         .Y = Player.Grid.Y(),
                         .FlyTimeLength = 0.36f,
                         .ItemData = Stage.NewItem(name, 0, 0, gifts)},
                        Player.Grid.FieldIndex());
  }

  /// He stands there, and nothing harms him.
  void Stand(int x, int y) {
    Player.HP.HoldInvincible();
    Player.Grid.Enter(x, y, Stage.Field.FindGround(x, y)->FieldIndex, true);
    World.View.Tween.ViewXY(Player.Grid.ViewX(), Player.Grid.ViewY());
    Pass(1.5f);  // until the camera is there
  }
  void Stand(const auto& place) { Stand(place.X, place.Y); }

  void OpenBag() { Hold({UI.Button_Bag.WindowX(), UI.Button_Bag.WindowY()}, 0.6f); }
  void OpenOptions() { Hold({70, GameSystem::UI::LayoutHeight() / 2 - 9}, 0.05f); }

  /// Of all texts whose names begin so, those that take the most room in this language come first.
  std::vector<ENUM::TextID> Widest(std::string_view kind) const {
    std::vector<ENUM::TextID> texts;
    for (const auto& tag : Data.TextTag) {
      if (engine::NameOf(tag.TEXT_ID).starts_with(kind)) texts.push_back(tag.TEXT_ID);
    }
    std::ranges::stable_sort(texts, std::greater(), [this](ENUM::TextID text) { return WidthOf(text); });
    return texts;
  }
  float WidthOf(ENUM::TextID text) const { return engine::Fonts::Get().WidthOf(Data.TextOf(text)); }

 private:
  const DataAsset::Root& Saved(ENUM::Stage stage, STATIC_LANGUAGE::SystemLanguage language) const {
    engine::SeedRandom(1);
    LeaveGame({.NowStageNumber = stage, .UseLanguage = static_cast<int>(language)});
    return Data;
  }
};
