#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::stage {

/// What needles and bear traps do: stepped on, they wait a moment, strike once and are gone.
class Spring {
 public:
  explicit Spring(TrapElement& trap);

  void Trigger();
  void Remove();

 private:
  void OnStrike();
  void OnSunk();

  TrapElement& trap_;
  engine::CountTimer charge_;
  engine::CountTimer delay_;  // needles stand for a while
};

}  // namespace game::stage
