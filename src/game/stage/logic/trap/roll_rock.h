#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::stage {

/// A rock that is loosed by a step and rolls down, cell by cell, over everybody, until it falls off the ground.
class RollRock {
 public:
  explicit RollRock(TrapElement& trap);

  void Trigger();
  void Remove();

 private:
  struct Cell {
    int X = -1;
    int Y = -1;
  };

  Cell Below(Cell from) const;  ///< where it lands next, or a row of -1
  void Roll(Cell to);
  void OnLanded();

  TrapElement& trap_;
  engine::CountTimer leg_;
  Cell now_;
  Cell target_;
  bool rolling_ = false;
  bool falls_ = false;  // off the ground
};

}  // namespace game::stage
