#include <algorithm>
#include <deque>

#include "album.h"
#include "engine/file.h"
#include "game/core/classify.h"
#include "game/core/data_asset_root.h"
#include "game/core/load/load.h"
#include "game/paper/figure.h"
#include "game/paper/ground.h"
#include "game/paper/kit.h"
#include "game/world/back_pict.h"

namespace {

void DrawStage(Album& album, const DataAsset::Root& data, const DataAsset_Field& field, std::string_view land) {
  engine::Layer& world = album.Session.Screen.World;
  paper::Ground ground(world, {}, 2400);
  std::vector<paper::Cell> cells;
  engine::Box all{1e9f, 1e9f, -1e9f, -1e9f};
  for (const DataAsset_Ground& cell : field.GROUND) {
    cells.push_back({cell.X, cell.Y, cell.WATER});
    const float x = STATIC::ToViewX(cell.X), y = STATIC::ToViewY(cell.Y);
    all = {std::min(all.left, x), std::min(all.bottom, y), std::max(all.right, x), std::max(all.top, y)};
  }
  ground.Build(land, cells);

  std::deque<paper::Figure> figures;
  const auto stand = [&](const DataAsset_Cell& cell, const std::string& name, float looks) {
    if (!cell.Exist() || name.empty()) return;
    const engine::Point place{STATIC::ToViewX(cell.X), STATIC::ToViewY(cell.Y)};
    paper::Figure& figure = figures.emplace_back(world, place, 1000);
    figure.Wear(name);
    figure.Scale({looks, 1});
  };
  for (const DataAsset_FieldEnemy& enemy : field.ENEMY) stand(enemy, data.GetEnemy(enemy.ID).ANIMATION_OBJECT, -1);
  stand(field.START_POINT, "USAGI_SWORD_ALIVE", 1);

  const engine::Point size = album.Session.Screen.Size();
  const float high = std::max(all.Size().y + 190, (all.Size().x + 120) * size.y / size.x);
  world.HalfHeight(high / 2);
  world.Camera(all.Middle() + engine::Point{0, 10});
  album.Session.Steps(20);
  album.Take();
}

}  // namespace

static const Subject kStage("stage", "NAME: a whole stage, as \"FOREST_02\"", [](Album& album, const Words& words) {
  DataAsset::Root data;
  DataAsset::Load(data, engine::AssetFolder());
  const auto name = engine::MemberOf<ENUM::Stage>(words(0, "FOREST_02"));
  if (!name) throw std::runtime_error("there is no such stage");
  const std::string_view land = GameSystem::World2D::BackPict::LandOf(ENUM::TO_STAGE_CATEGORY(*name));
  const paper::Kit kit(engine::AssetFolder() / "art");
  paper::Kit::Get().Enter(land);
  album.Background(kit.Here().Mixed("mid/sky2/50"));
  DrawStage(album, data, data.GetStageObject(*name).FIELD.at(0), land);
});
