#include "map.h"

#include <algorithm>

#include "game/actor_root.h"
#include "game/core/data_asset_root.h"
#include "game/core/save/options.h"
#include "game/enemy/logic/parameter.h"
#include "game/player/logic/grid.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/field.h"
#include "game/stage/logic/stage_settings.h"
#include "game/ui/status/enemy_hp.h"

namespace game::ui {

constexpr float kCellWidth = 4, kCellHeight = 1.5f;
static const engine::Curve kAlong("soft 1:1"), kUpAndDown("smooth 1:1");

/// Also the bag, which has to be cut.
static bool IsTreasure(const enemy::EnemyLogic& thing) {
  return thing.Parameter.IsCoffer || thing.ID() == Enemy::BARRICADE_INVENTORY_SLOT;
}

/// Nobody gives another one.
static bool IsTreasure(const stage::DropItem& thing) { return thing.Stays && thing.CanBeTaken(); }

engine::Point Map::ToMap(int x, int y) const {
  return {kCellWidth * static_cast<float>(x - minX_), -row_ * static_cast<float>(y - minY_)};
}

void Map::FollowStage() {
  const auto& view = Stage().Settings.UIMapView;
  view_.Visible(!view.Invisible && save::Options::Get().Of("OptionMapDisplay") > 0);
  if (!view.Invisible) Draw();
  ui_.EnemyHP.Arrange();
}

void Map::Hide() {
  view_.Visible(false);
  ui_.EnemyHP.Arrange();
}

void Map::Draw() {
  signs_.clear();
  const auto& field = Stage().Field;
  minX_ = minY_ = 256;
  int maxX = 0, maxY = 0;
  for (const auto& ground : field) {
    if (!ground.Exists() || ground.IsHiddenOnMap) continue;
    maxY = std::max(maxY, ground.Y);
    minX_ = std::min(minX_, ground.X);
    minY_ = std::min(minY_, ground.Y);
    maxX = std::max(maxX, ground.X);
  }
  constexpr float kRoom = 148;  // from end to end: his mark is larger than a cell
  const float width = static_cast<float>(maxX - minX_) * kCellWidth;
  center_.Scale(kRoom / std::max(width, kRoom));
  center_.X(std::min(width, kRoom) * -0.5f);
  constexpr float kBelowSigns = 2, kHighest = 32;
  const auto rows = static_cast<float>(maxY - minY_);
  // Drawn as others are, a long way down would reach the face of whoever waits there.
  row_ = rows * kCellHeight > kHighest ? kCellHeight / 2 : kCellHeight;
  depth_ = kBelowSigns - center_.Y() + rows * row_;
  for (const auto& ground : field) {
    if (ground.Exists()) Put("Ground", ground.X, ground.Y);
  }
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
  player_.Parent(center_);  // in front of all others
  const auto& grid = Player().Grid;
  playerX_.Stop();
  playerY_.Stop();
  player_.Place(ToMap(grid.X(), grid.Y()));
  WriteName();
  Count();
}

void Map::Put(const char* sign, int x, int y, std::string_view colour, int enemy) {
  const auto* const ground = Stage().Field.GroundAt(x, y);
  if (!ground || ground->IsHiddenOnMap) return;
  auto square = std::make_unique<Pic>(center_, *view_.Design.Find(sign), ToMap(x, y));
  if (!colour.empty()) square->Tone("glyph", Layout::Get().ColourOf(view_.Design.Word(colour)));
  signs_.push_back({enemy, view_.Design.Tells(sign), std::move(square)});
}

/// Each where it stood first, also while it walks.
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

/// Foes, and treasures; the sign tells when only those are left.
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
  parts.Get("Icon").X(count < 10 ? -5.f : -9.f);
}

/// What lies closest to the finger, and has a meaning of its own.
TextID Map::SignAt(engine::Point place) const {
  constexpr float kFinger = 6;
  TextID meaning = view_.Design.Tells("Centering");
  float closest = kFinger;
  const auto look = [&](const engine::Node& sign, TextID of) {
    const float away = engine::Length(sign.WorldPlace() - place);
    if (away >= closest) return;
    closest = away;
    meaning = of;
  };
  look(player_, view_.Design.Tells("PlayerPoint"));
  for (const Mark& sign : signs_) {
    if (sign.Meaning != TextID::NONE) look(*sign.Square, sign.Meaning);
  }
  return meaning;
}

std::string Map::MeaningAt(engine::Point place) const {
  if (!IsShown()) return {};
  constexpr float kAround = 5;
  if (const Sign* const sign = view_.SignAt(place)) return Data().TextOf(sign->Text);
  const engine::Point corner = center_.WorldPlace();
  const engine::Box cells{corner.x - kAround, corner.y - center_.Y() - depth_, corner.x - 2 * center_.X() + kAround,
                          corner.y + kAround};
  return cells.Holds(place) ? Data().TextOf(SignAt(place)) : std::string();
}

void Map::WriteName() {
  const auto& stage = Stage().Settings.Loaded;
  std::string name = stage.Text;
  if (stage.Now != Stage::INTRODUCTION && stage.Now != Stage::LOBBY) {
    name += " （" + stage.MapViewNumber + "／" + stage.MapViewLength + "）";
  }
  view_.Get<Text>("StageNameTag").Write(name);
}

void Map::OnStep() {
  if (!IsShown()) return;
  const engine::Point to = ToMap(Player().Grid.X(), Player().Grid.Y());
  playerX_.Start({.From = player_.X(), .To = to.x, .Length = 0.24f, .Along = &kAlong});
  playerY_.Start({.From = player_.Y(), .To = to.y, .Length = 0.32f, .Along = &kUpAndDown});
}

void Map::OnSlainEnemy(int enemyIndex) {
  if (!IsShown()) return;
  Count();
  std::erase_if(signs_, [&](const Mark& sign) { return sign.Enemy == enemyIndex; });
}

void Map::Redraw() {
  if (!Stage().Settings.UIMapView.Invisible) Draw();
}

}  // namespace game::ui
