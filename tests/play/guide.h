#pragma once

#include <map>
#include <utility>

#include "game/forward.h"

/// Knows the shortest way to each cell of the stage.
class Guide {
 public:
  using Spot = std::pair<int, int>;

  explicit Guide(const game::stage::StageLogic& stage) : stage_(stage) {}

  /// 1: a step on, -1: a step back. At a door it is the step through it; where no way is known he goes on.
  int Next(Spot from, Spot goal);

 private:
  using Cell = game::stage::Cell;

  Spot Step(const Cell& from, int side) const;
  bool IsBarred(const Spot& spot) const;
  void Learn(Spot goal);

  const game::stage::StageLogic& stage_;
  game::Stage known_{};
  Spot goal_;
  std::map<Spot, int> next_;
};
