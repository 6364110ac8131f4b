#include "guide.h"

#include <algorithm>
#include <vector>

#include "game/phantom_object_root.h"
#include "game/stage/logic/logic_root.h"

int Guide::Next(int x, int y) {
  if (stage_.Primary.Infomation.StageName_Now != known_) Learn();
  const auto found = next_.find({x, y});
  return found == next_.end() ? 1 : found->second;
}

Guide::Cell Guide::Step(const Ground& from, int side) const {
  if (stage_.Field.FindExist(from.X + side, from.Y)) return {from.X + side, from.Y};
  return side > 0 ? Cell{from.JointRightX, from.JointRightY} : Cell{from.JointLeftX, from.JointLeftY};
}

/// Nobody can cut down a monument by the way.
bool Guide::IsBarred(const Cell& cell) const {
  const int who = stage_.Phantom.Enemy.FindEnemyToIndex(cell.first, cell.second, true);
  if (who < 0) return false;
  const std::string_view name = engine::NameOf(stage_.Phantom.Enemy.EnemyList[who].Logic.ID());
  constexpr std::string_view kNever[] = {"MONUMENT", "SANDBUCK", "ENCOUNT", "STONE_DOOR", "HOLE_TRAP"};
  return std::ranges::any_of(kNever, [&](std::string_view kind) { return name.find(kind) != name.npos; });
}

/// From the door backwards, so that the first way found is the shortest.
void Guide::Learn() {
  known_ = stage_.Primary.Infomation.StageName_Now;
  next_.clear();
  const auto& door = stage_.Primary.EndPointA.Location;
  if (!door.Exist()) return;
  std::map<Cell, std::vector<std::pair<Cell, int>>> before;
  for (const Ground& ground : stage_.Field) {
    for (const int side : {1, -1}) {
      const Cell to = Step(ground, side);
      if (side < 0 || !IsBarred(to)) before[to].push_back({{ground.X, ground.Y}, side});
    }
  }
  std::vector<Cell> open{{door.X, door.Y}};
  next_[open.front()] = stage_.Field.FindExist(door.X + 1, door.Y) ? -1 : 1;
  for (std::size_t i = 0; i < open.size(); ++i) {
    for (const auto& [from, side] : before[Cell(open[i])]) {
      if (next_.try_emplace(from, side).second) open.push_back(from);
    }
  }
}
