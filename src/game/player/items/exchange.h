#pragma once

#include "engine/count_timer.h"

namespace game::player {

/// The quick change of the two weapons: a moment to grasp, and a while until the next one.
class Exchange {
 public:
  engine::Event<> OnReady;

  Exchange() { wait_.OnEnd.To<&Exchange::OnWaited>(*this); }

  bool Start() {
    if (IsActive()) return false;
    wait_.Start(kWait);
    delay_.Start(kWait + kDelay);
    return true;
  }
  bool IsActive() const { return wait_.Enabled() || delay_.Enabled(); }

 private:
  static constexpr float kWait = 0.05f;
  static constexpr float kDelay = 0.64f;

  void OnWaited() { OnReady(); }

  engine::CountTimer wait_;
  engine::CountTimer delay_;
};

}  // namespace game::player
