#pragma once

#include <algorithm>
#include <map>
#include <vector>

#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/logic_root.h"

/// Knows the way through each stage to the door that leads on.
class Guide {
 public:
  explicit Guide(const GameSystem::World2D::Stage::Logic::LogicRoot& stage) : stage_(stage) {}

  /// 1: a step on, -1: a step back. Where no way is known he goes on.
  int Next(int x, int y) {
    if (stage_.Primary.Infomation.StageName_Now != known_) Learn();
    const auto found = next_.find({x, y});
    return found == next_.end() ? 1 : found->second;
  }

 private:
  using Cell = std::pair<int, int>;
  using Ground = GameSystem::World2D::Stage::Logic::Field::Ground;

  Cell Step(const Ground& from, int side) const {
    if (stage_.Field.FindExist(from.X + side, from.Y)) return {from.X + side, from.Y};
    return side > 0 ? Cell{from.JointRightX, from.JointRightY} : Cell{from.JointLeftX, from.JointLeftY};
  }

  /// Nobody can cut down a monument by the way.
  bool IsBarred(const Cell& cell) const {
    const int who = stage_.Phantom.Enemy.FindEnemyToIndex(cell.first, cell.second, true);
    if (who < 0) return false;
    const std::string_view name = engine::NameOf(stage_.Phantom.Enemy.EnemyList[who].Logic.ID());
    constexpr std::string_view kNever[] = {"MONUMENT", "SANDBUCK", "ENCOUNT", "STONE_DOOR", "HOLE_TRAP"};
    return std::ranges::any_of(kNever, [&](std::string_view kind) { return name.find(kind) != name.npos; });
  }

  /// From the door backwards, so that the first way found is the shortest.
  void Learn() {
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

  const GameSystem::World2D::Stage::Logic::LogicRoot& stage_;
  ENUM::Stage known_{};
  std::map<Cell, int> next_;
};
