#include "ground_view.h"

#include <algorithm>
#include <ranges>

#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/world/background.h"

namespace game::stage::view {

namespace {

constexpr float kDepth = kGroundDepth - 1;  // chains hang behind the ground

/// Beside a door, some ground goes on out of sight, `below` rows lower. There is none above other cells: it would
/// hide who stands there.
void AddGroundBeyond(std::vector<paper::Cell>& cells, const Ground& ground, const ObjectLocation& door, int below) {
  constexpr int kColumns = 4, kFreeRows = 4;
  if (!door.Exists()) return;
  const auto isFree = [&](int x) {
    const auto rows = std::views::iota(door.Y, door.Y + below + kFreeRows + 1);
    return std::ranges::none_of(rows, [&](int row) { return ground.Exists(x, row); });
  };
  for (const int side : {-1, 1}) {
    for (int away = 1; away <= kColumns && isFree(door.X + side * away); ++away) {
      cells.push_back({door.X + side * away, door.Y + below});
    }
  }
}

}  // namespace

GroundView::GroundView(engine::Node& world) : floors_{Floor(world), Floor(world)} {}

void GroundView::Load(const StageLogic& logic) {
  std::vector<paper::Cell> cells;
  for (const Cell& cell : logic.Ground) cells.push_back({cell.X, cell.Y});
  for (const auto* const door : {&logic.Settings.EndPointA, &logic.Settings.EndPointB}) {
    constexpr int kLeastLeap = 2;  // rows that the player leaps down at least
    AddGroundBeyond(cells, logic.Ground, door->Location, std::max(door->JointHeight, kLeastLeap));
  }
  AddGroundBeyond(cells, logic.Ground, logic.Things.AshSwordGate.Location, 0);
  fade_.Stop();
  for (Floor& floor : floors_) floor.Ground.Visible(false);
  now_ = 1 - now_;
  paper::Ground& ground = Now().Ground;
  const LoadedStage& stage = logic.Settings.Loaded;
  ground.Build(world::LandOf(stage.NowCategory, stage.Land), cells);
  ground.Place({});
  ground.Depth(kDepth);
  ground.Alpha(1);
  Now().Looks.Load(logic);
}

void GroundView::Dissolve(engine::Point shift) {
  Before().Ground.Place(shift);
  Before().Ground.Depth(kDepth - 1);  // over the new ground
  fade_.Start({.From = 1, .To = 0, .Length = 0.25f});
}

void GroundView::ShowBefore(float alpha) {
  Before().Ground.Visible(alpha > 0);
  Before().Ground.Alpha(alpha);
}

}  // namespace game::stage::view
