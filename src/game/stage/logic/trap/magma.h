#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::stage {

/// Hot ground. It smokes three times under whoever steps on it, then burns him as long as he stays; where it has broken
/// out it burns at once.
class Magma {
 public:
  explicit Magma(TrapElement& trap);

  void Create(float timeLength);
  void Trigger();
  void Remove();

 private:
  void OnCooled();
  void OnTimer();
  void Smoke();

  TrapElement& trap_;
  engine::CountTimer life_;
  engine::CountTimer step_;
  int stepCount_ = 0;
};

}  // namespace game::stage
