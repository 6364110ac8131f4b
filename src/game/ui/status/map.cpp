#include "map.h"

#include <algorithm>

#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/core/save/options.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/enemy.h"
#include "game/names/text_id.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"

namespace game::ui {

constexpr float kCellWidth = 4, kCellHeight = 1.5f;
static const engine::Curve kAlong("soft 1:1"), kUpAndDown("smooth 1:1");

/// A chest, or a place for the bag that hangs there until the hero cuts it off.
static bool IsTreasure(const enemy::EnemyLogic& thing) {
  return thing.Parameter.IsCoffer || thing.ID() == Enemy::BARRICADE_INVENTORY_SLOT;
}

/// An item that the stage has only once.
static bool IsTreasure(const stage::DropItem& thing) { return thing.Stays && thing.CanBeTaken(); }

engine::Point Map::ToMap(int x, int y) const {
  return {kCellWidth * static_cast<float>(x - minX_), -rowHeight_ * static_cast<float>(y - minY_)};
}

void Map::FollowStage() {
  view_.Visible(Stage().Settings.HasMap && save::Options::Get().Of("OptionMapDisplay") > 0);
  Redraw();
  ui_.EnemyHP.Arrange();
}

void Map::Hide() {
  view_.Visible(false);
  ui_.EnemyHP.Arrange();
}

void Map::Draw() {
  marks_.clear();
  const auto& ground = Stage().Ground;
  minX_ = minY_ = 256;  // beyond all ground
  int maxX = 0, maxY = 0;
  for (const auto& cell : ground) {
    if (cell.IsHiddenOnMap) continue;
    maxY = std::max(maxY, cell.Y);
    minX_ = std::min(minX_, cell.X);
    minY_ = std::min(minY_, cell.Y);
    maxX = std::max(maxX, cell.X);
  }
  constexpr float kRoom = 148;  // from the middle of the first column to the middle of the last one
  const float width = static_cast<float>(maxX - minX_) * kCellWidth;
  center_.Scale(kRoom / std::max(width, kRoom));
  center_.X(std::min(width, kRoom) * -0.5f);
  constexpr float kBelowSigns = 2, kHighest = 32;
  const auto rows = static_cast<float>(maxY - minY_);
  // The map of a very deep stage would hide the figures below it: its rows are half as high.
  rowHeight_ = rows * kCellHeight > kHighest ? kCellHeight / 2 : kCellHeight;
  depth_ = kBelowSigns - center_.Y() + rows * rowHeight_;
  for (const auto& cell : ground) Put("Ground", cell.X, cell.Y);
  PutEnemies();
  const auto& settings = Stage().Settings;
  const auto& objects = Stage().Things;
  const auto put = [&](const char* sign, const auto& place) {
    if (place.Exists()) Put(sign, place.X, place.Y);
  };
  put("EndPoint", settings.EndPointA.Location);
  put("EndPoint", settings.EndPointB.Location);
  put("Fountain", objects.Fountain.Location);
  put("ItemBank", objects.Chest.Location);
  player_.Parent(center_);  // in front of the new marks
  playerX_.Stop();
  playerY_.Stop();
  player_.Place(ToMap(grid_.X(), grid_.Y()));
  WriteName();
  Count();
}

void Map::Put(const char* sign, int x, int y, std::string_view colour, int enemy) {
  const auto* const cell = Stage().Ground.CellAt(x, y);
  if (!cell || cell->IsHiddenOnMap) return;
  auto picture = std::make_unique<Pic>(center_, *view_.Design.Find(sign), ToMap(x, y));
  if (!colour.empty()) picture->Tone("glyph", Layout::Get().ColourOf(view_.Design.Word(colour)));
  marks_.push_back({enemy, view_.Design.Tells(sign), std::move(picture)});
}

/// Each is marked where it stood first, wherever it walks.
void Map::PutEnemies() {
  for (const auto& enemy : ui_.Actors.Enemies.All) {
    const auto& logic = enemy.Logic;
    if (logic.ID() == Enemy::NONE || logic.HP.Current() <= 0) continue;
    const auto& kind = logic.Parameter;
    const char* sign = "NormalSquare";
    const char* colour = "EnemyColor";
    if (IsTreasure(logic)) {
      colour = "CofferColor";
    } else if (kind.IsBarricade) {
      colour = "BarricadeColor";
    } else if (kind.IsKeeper || kind.IS_MID_BOSS) {
      sign = "BossSquare";
      colour = kind.IsKeeper ? "BigBossColor" : "MidBossColor";
    }
    Put(sign, logic.Grid.InitialX(), logic.Grid.InitialY(), colour, logic.Index());
  }
  for (const auto& thing : Stage().DropItems) {
    if (IsTreasure(thing)) Put("NormalSquare", thing.Location.X, thing.Location.Y, "CofferColor");
  }
}

/// Writes how many foes and treasures are left, also where the map hides them. Once only treasures are, the icon
/// changes.
void Map::Count() {
  auto count = std::ranges::count_if(Stage().DropItems, [](const auto& thing) { return IsTreasure(thing); });
  bool hasFoe = false;
  for (const auto& enemy : ui_.Actors.Enemies.All) {
    const Enemy id = enemy.Logic.ID();
    if (id == Enemy::NONE || enemy.Logic.HP.Current() <= 0) continue;
    const bool isFoe = !enemy.Logic.Parameter.IsBarricade && !enemy.Logic.Parameter.IsCoffer;
    hasFoe |= isFoe;
    if (isFoe || IsTreasure(enemy.Logic)) ++count;
  }
  const Parts& parts = view_.In("EnemyCount");
  parts.Get<Pic>("Icon").Show(hasFoe || count == 0 ? "foe" : "find");
  parts.Get<Text>("UI_GlyphText").Write(WideDigits(static_cast<int>(count)));
  parts.Get("Icon").X(count < 10 ? -5.f : -9.f);  // two digits need more room
}

/// Explains the mark that lies closest to the finger, or else the map.
TextID Map::TextAt(engine::Point place) const {
  constexpr float kFinger = 6;
  TextID meaning = view_.Design.Tells("Centering");
  float closest = kFinger;
  const auto look = [&](const engine::Node& mark, TextID text) {
    const float away = engine::Length(mark.WorldPlace() - place);
    if (away >= closest) return;
    closest = away;
    meaning = text;
  };
  look(player_, view_.Design.Tells("PlayerPoint"));
  for (const Mark& mark : marks_) {
    if (mark.Meaning != TextID::NONE) look(*mark.Picture, mark.Meaning);
  }
  return meaning;
}

std::string Map::MeaningAt(engine::Point place) const {
  if (!IsShown()) return {};
  constexpr float kAround = 5;
  if (const Sign* const sign = view_.SignAt(place)) return Data().TextOf(sign->Text);
  const engine::Point corner = center_.WorldPlace();
  const float top = corner.y - center_.Y(), width = -2 * center_.X();  // the upper edge of the screen; the cells
  const engine::Box cells{corner.x - kAround, top - depth_, corner.x + width + kAround, corner.y + kAround};
  return cells.Holds(place) ? Data().TextOf(TextAt(place)) : std::string();
}

void Map::WriteName() {
  const auto& stage = Stage().Settings.Loaded;
  std::string name = stage.Text;
  if (!stage.MapViewNumber.empty()) {
    name += " （" + stage.MapViewNumber + "／" + stage.MapViewLength + "）";
  }
  view_.Get<Text>("StageNameTag").Write(name);
}

void Map::OnStep() {
  if (!IsShown()) return;
  const engine::Point to = ToMap(grid_.X(), grid_.Y());
  playerX_.Start({.From = player_.X(), .To = to.x, .Length = 0.24f, .Along = &kAlong});
  playerY_.Start({.From = player_.Y(), .To = to.y, .Length = 0.32f, .Along = &kUpAndDown});
}

void Map::OnSlainEnemy(int enemyIndex) {
  if (!IsShown()) return;
  Count();
  std::erase_if(marks_, [&](const Mark& mark) { return mark.Enemy == enemyIndex; });
}

void Map::Redraw() {
  if (IsShown()) Draw();  // else it is drawn before it is seen again
}

}  // namespace game::ui
