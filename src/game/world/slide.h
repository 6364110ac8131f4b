#pragma once

#include "engine/tween.h"

namespace game::world {

/// Carries a character's picture along one axis. A weaker motion never cuts a stronger one short; an equal one does.
class Slide : public engine::Tween {
 public:
  using Tween::Tween;

  void Start(int priority, const Way& way) {
    if (Enabled() && priority < priority_) return;
    priority_ = priority;
    Tween::Start(way);
  }

 private:
  int priority_ = 0;
};

}  // namespace game::world
