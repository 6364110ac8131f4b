#pragma once

#include <map>
#include <utility>

#include "game/forward.h"

/// Knows the shortest way to each cell of the stage.
class Guide {
 public:
  using Cell = std::pair<int, int>;

  explicit Guide(const game::stage::StageLogic& stage) : stage_(stage) {}

  /// 1: a step on, -1: a step back. At a door it is the step through it; where no way is known he goes on.
  int Next(Cell from, Cell goal);

 private:
  using Ground = game::stage::Ground;

  Cell Step(const Ground& from, int side) const;
  bool IsBarred(const Cell& cell) const;
  void Learn(Cell goal);

  const game::stage::StageLogic& stage_;
  game::Stage known_{};
  Cell goal_;
  std::map<Cell, int> next_;
};
