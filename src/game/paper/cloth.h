#pragma once

#include <array>

#include "pose.h"

namespace paper {

/// Scarf, cape, skirt and hair. They are never told how to move: each is a pendulum in the air that streams past.
class Cloth {
 public:
  static constexpr float kStep = 1 / 120.f;  ///< seconds

  void Settle(engine::Point neck);                      ///< hangs as after a while of standing still
  void Swing(engine::Point neck, engine::Point speed);  ///< one step; the neck moves at that speed, in units a second
  void Hang(Pose& pose) const;                          ///< turns the joints of the pose that are cloth

 private:
  struct Pendulum {
    float Angle = 0, Speed = 0;
  };
  std::array<Pendulum, 5> pendulums_;
};

}  // namespace paper
