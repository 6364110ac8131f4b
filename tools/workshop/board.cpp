#include "board.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <string>

#include "game/core/game_root.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/stage/logic/stage_settings.h"

using namespace game;

namespace {

constexpr float kOverHead = 66;

std::string Name(auto value) { return std::string(engine::NameOf(value)); }

}  // namespace

void Harm::Update(int hp, int& before) {
  const int harm = before - hp;
  before = hp;
  if (harm <= 0) return;
  last_ = time_;
  sum_ += harm;
  most_ = std::max(most_, harm);
}

void Harm::Pass(float seconds) {
  if (sum_ > 0) time_ += seconds;
}

std::string Harm::Text() const {
  char text[80];
  std::snprintf(text, sizeof text, "SUM : %d T = %.2f MAX : %d\n", sum_, static_cast<double>(last_), most_);
  return text;
}

Board::Board(GameRoot& game) : game_(game), node_(engine::Screen::Get().Interface) { Show(false); }

void Board::Show(bool show) {
  node_.Visible(show);
  if (!show) return Disable();
  toFoes_ = toHero_ = {};
  heroHP_ = 0;  // what came before counts for nobody
  for (Sign& sign : foes_) sign.HP = 0;
  Enable();
}

void Board::CountPicture() {
  ++pictures_;
  const auto now = std::chrono::steady_clock::now();
  const float seconds = std::chrono::duration<float>(now - second_).count();
  if (seconds < 1) return;
  perSecond_ = engine::Nearest(static_cast<float>(pictures_) / seconds);
  pictures_ = 0;
  second_ = now;
}

void Board::OnFrame(float seconds) {
  toFoes_.Pass(seconds);
  toHero_.Pass(seconds);
  ShowFoes();
  const auto& player = game_.World.Actors.Player;
  toHero_.Update(player.HP.Current(), heroHP_);
  const auto& grid = player.Grid;
  const engine::Point pixels = engine::Screen::Get().Size();
  hero_.Text("FPS:" + std::to_string(perSecond_) + "  " + std::to_string(engine::Nearest(pixels.x)) + "x" +
             std::to_string(engine::Nearest(pixels.y)) + "\n" + Name(player.Stage.Settings.Loaded.Now) + " (" +
             std::to_string(grid.FieldIndex()) + "," + std::to_string(grid.X()) + "," + std::to_string(grid.Y()) +
             ")\nAbility = " + Name(player.Action.ChargedAbility()) + "\nDealt  " + toFoes_.Text() + "Taken  " +
             toHero_.Text());
}

void Board::ShowFoes() {
  const engine::Screen& screen = engine::Screen::Get();
  for (auto& foe : game_.World.Actors.Enemies.All) {
    Sign& sign = foes_[foe.Logic.Index()];
    const int hp = foe.Logic.HP.Current();
    if (foe.Logic.ID() == Enemy::NONE) sign.HP = 0;  // a foe who has left was not struck
    toFoes_.Update(hp, sign.HP);
    sign.Visible(hp > 0);
    if (hp <= 0) continue;
    const auto* const attack = foe.Logic.Action.Ability();
    const auto& grid = foe.Logic.Grid;
    sign.Text("ID:" + Name(foe.Logic.ID()) + "\nHP" + std::to_string(hp) + "\nXY" + std::to_string(grid.X()) + "," +
              std::to_string(grid.Y()) + "," + std::to_string(grid.FieldIndex()) +
              (attack ? "\n" + Name(attack->ABILITY_ID) : ""));
    const auto& body = foe.View.DrawnPlace;
    engine::Point place = screen.Interface.FromScreen(screen.World.ToScreen({body.ViewX(), body.ViewY() + kOverHead}));
    constexpr float kEdge = engine::Layer::kWidth / 2;
    const float room = std::max(0.f, kEdge - 1 - sign.Extent().x / 2);
    if (std::abs(place.x) < kEdge) place.x = std::clamp(place.x, -room, room);  // all of the text is seen
    sign.Place(place);
  }
}
