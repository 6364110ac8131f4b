#pragma once

#include <map>
#include <utility>

#include "game/core/names.h"
#include "game/forward.h"

/// Knows the way through each stage to the door that leads on.
class Guide {
 public:
  explicit Guide(const GameSystem::World2D::Stage::Logic::LogicRoot& stage) : stage_(stage) {}

  /// 1: a step on, -1: a step back. Where no way is known he goes on.
  int Next(int x, int y);

 private:
  using Cell = std::pair<int, int>;
  using Ground = GameSystem::World2D::Stage::Logic::Field::Ground;

  Cell Step(const Ground& from, int side) const;
  bool IsBarred(const Cell& cell) const;
  void Learn();

  const GameSystem::World2D::Stage::Logic::LogicRoot& stage_;
  ENUM::Stage known_{};
  std::map<Cell, int> next_;
};
