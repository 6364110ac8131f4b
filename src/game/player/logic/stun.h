#pragma once

#include "engine/count_timer.h"

namespace game::player {

/// The short stun that a hit can force on the player.
class Stun {
 public:
  engine::Event<> OnActiveChange;  ///< when a stun begins, not when it ends

  void Initialize() { timer_.Stop(); }  ///< for another weapon
  void Start(float time) {
    timer_.Start(time);
    OnActiveChange();
  }
  bool IsStunned() const { return timer_.Enabled(); }

 private:
  engine::CountTimer timer_;
};

}  // namespace game::player
