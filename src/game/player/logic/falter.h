#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"

namespace game::player {

/// The short stun that a hit can force on the player.
class Falter {
 public:
  engine::Event<> OnActiveChange;

  Falter() { timer_.OnEnd.To<&Falter::OnEnd>(*this); }

  void Initialize() { timer_.Stop(); }
  void Start(float time) {
    timer_.Start(time);
    OnActiveChange();
  }
  bool IsFaltering() const { return timer_.Enabled(); }

 private:
  void OnEnd() { OnActiveChange(); }

  engine::CountTimer timer_;
};

}  // namespace game::player
