#pragma once

#include "engine/count_timer.h"

namespace game::player {

/// The short stun that a hit can force on the player.
class Stun {
 public:
  engine::Event<> OnActiveChange;

  Stun() { timer_.OnEnd.To<&Stun::OnEnd>(*this); }

  void Initialize() { timer_.Stop(); }  ///< for another weapon; unreported, as nobody waits for the end of a stun
  void Start(float time) {
    timer_.Start(time);
    OnActiveChange();
  }
  bool IsStunned() const { return timer_.Enabled(); }

 private:
  void OnEnd() { OnActiveChange(); }

  engine::CountTimer timer_;
};

}  // namespace game::player
