#pragma once

#include "engine/count_timer.h"

namespace GameSystem::World2D::PhantomObject::Player::Model {

/// Whoever answers a blow at the wrong moment is told so: too early when it hits him during his answer, or too late
/// when he answers right after it.
class Timing {
 public:
  void SetAnswer(float timeLength) {
    isLate_ = hit_.Enabled();
    hit_.Stop();
    answer_.Start(timeLength);
  }
  void SetMet() { answer_.Stop(); }  ///< the answer came in time
  void SetHit() { hit_.Start(0.4f); }

  bool IsLate() const { return isLate_; }
  bool IsEarly() const { return answer_.Enabled() && !isLate_; }  ///< who was late is not early for the next blow

 private:
  engine::CountTimer answer_;
  engine::CountTimer hit_;
  bool isLate_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model
