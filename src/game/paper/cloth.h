#pragma once

#include <array>

#include "pose.h"

namespace paper {

/// Scarf, cape, skirt and hair. They are never told how to move: each is a pendulum in the air that streams past.
class Cloth {
 public:
  static constexpr float kStep = 1 / 120.f;

  /// Hangs as it does after a while of standing still.
  void Settle(engine::Point neck);
  /// One step, in which the neck moved so fast, ahead and up.
  void Swing(engine::Point neck, engine::Point speed);
  void Hang(Pose& pose) const;  ///< turns its joints

 private:
  struct Pendulum {
    float Angle = 0, Speed = 0;
  };
  std::array<Pendulum, 5> pendulums_;
};

}  // namespace paper
