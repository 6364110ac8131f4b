#pragma once

#include "engine/count_timer.h"

namespace game::player {

/// The short stun that a hit can force on the player.
class Stun {
 public:
  engine::Event<> OnStart;

  void FollowWeapon() { timer_.Stop(); }
  void Start(float time) {
    timer_.Start(time);
    OnStart();
  }
  bool IsStunned() const { return timer_.Enabled(); }

 private:
  engine::CountTimer timer_;
};

}  // namespace game::player
