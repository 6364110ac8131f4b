#include "sign_reader.h"

#include <cmath>

#include "engine/learnt_names.h"
#include "engine/screen.h"
#include "game/core/data_asset_root.h"
#include "game/core/singleton_root.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/mediator/hit_receiver.h"
#include "game/enemy/view/view_root.h"
#include "game/phantom_object_root.h"
#include "game/player/model/travel.h"
#include "game/stage/logic/logic_root.h"
#include "game/stage/view/view_root.h"
#include "game/ui/ui_root.h"
#include "game/ui/widgets/spot.h"

namespace GameSystem::UI {

using ENUM::TextID;

constexpr float kEverywhere = 1000;
constexpr float kFigure = 36, kPosts = 50;   // a barred way stands between two posts
constexpr float kWall = 42, kHalfWall = 28;  // above him: over what lies on his floor, and under the next one

SignReader::SignReader(engine::Node& layer, UIRoot& ui) : ui_(ui), area_(layer, {kEverywhere, kEverywhere}) {
  area_.OnClick.To<&SignReader::Event_Click>(*this);
}

void SignReader::Event_Click(const engine::Touch& finger) {
  std::string meaning = ui_.MeaningAt(ToLayout(finger.Pressed));
  if (meaning.empty()) meaning = InWorld(engine::Screen::Get().World.FromScreen(finger.Pressed));
  if (meaning.empty()) return;
  hasRead_ = true;
  ui_.MessageBox.Explain(meaning);
}

/// What a foe or a tree is called, what a small plant bears, or what a thing is for.
std::string SignReader::NameOf(const World2D::PhantomObject::Enemy::Logic::LogicRoot& foe) const {
  const auto tell = [&](TextID text) { return std::string(ui_.Singleton.DataAsset.GetTextTag(text)); };
  if (foe.Parameter.OpensToHammer()) return tell(World2D::PhantomObject::Enemy::Mediator::HitReceiver::WhatOpens(foe));
  std::string name(foe.Parameter.ENEMY_TEXT);
  if (name.empty() && foe.Parameter.DROP_ITEM_ID != ENUM::ItemName::NONE)
    name = tell(ui_.Singleton.DataAsset.GetPlayer(foe.Parameter.DROP_ITEM_ID).ITEM_NAME_TEXT_ID);
  if (foe.Parameter.IS_SANDBAG) return name + '\n' + tell(engine::Named<TextID>("MSG_PRACTICE_TOLD"));
  TextID habit = EnemyHP::HabitOf(foe);
  if (habit == TextID::NONE && !foe.IsThing() && !foe.Parameter.IS_BIG_BOSS)  // a keeper has always seen him
    habit = engine::Named<TextID>("MSG_SEEN_TOLD");
  if (habit == TextID::NONE) return name;
  return name.empty() ? tell(habit) : name + '\n' + tell(habit);
}

/// A board speaks for itself. The posts of a barred way answer where nothing else stands.
std::string SignReader::InWorld(engine::Point place) const {
  const auto tell = [&](TextID text) { return std::string(ui_.Singleton.DataAsset.GetTextTag(text)); };
  const auto stands = [&](const auto& grid, float wide = kFigure) {
    constexpr engine::Point kMiddle{0, 16};
    return engine::Box::Around(engine::Point{grid.ViewX(), grid.ViewY()} + kMiddle, {wide, kFigure}).Holds(place);
  };
  std::string atPosts;
  for (const auto& foe : ui_.PhantomObject.Enemy.EnemyList) {
    const auto& logic = foe.Logic;
    const bool hidesPost = logic.Parameter.IS_BIG_BOSS && stands(logic.Grid);  // the bound keeper sits before his
    if (!hidesPost && foe.View.Pile.Holds(place)) return tell(engine::Named<TextID>("MSG_TIED_TOLD"));
    if (logic.ID() == ENUM::Enemy::NONE || logic.HP.Current() <= 0) continue;
    if (stands(logic.Grid)) return NameOf(logic);
    if (logic.IsThing() && stands(logic.Grid, kPosts)) atPosts = NameOf(logic);
  }
  const auto& things = World2D::Stage::View::ViewRoot::Get().StageObject;
  if (things.ReadBoardAt(place, ui_.Stage)) return {};
  if (const TextID meaning = things.MeaningAt(place, ui_.Stage); meaning != TextID::NONE) return tell(meaning);
  const auto& hero = ui_.PhantomObject.Player;
  if (!World2D::PhantomObject::Player::Model::CanTravel(hero)) return atPosts;
  const ENUM::Stage stage = ui_.Stage.Primary.Infomation.StageName_Now;
  if (!stands(hero.Grid)) {
    const bool onWall = std::abs(place.y - hero.Grid.ViewY() - kWall) < kHalfWall;
    return stage == ENUM::Stage::LOBBY && onWall && atPosts.empty() ? tell(engine::Named<TextID>("MSG_NEST_TOLD"))
                                                                    : atPosts;
  }
  const bool inWood = stage == ENUM::Stage::INTRODUCTION;
  return tell(inWood ? engine::Named<TextID>("MSG_YOU_TOLD") : engine::Named<TextID>("MSG_HERO_TOLD"));
}

}  // namespace GameSystem::UI
