#pragma once

#include <algorithm>

#include "component.h"
#include "event.h"
#include "number.h"

namespace engine {

/// Counts real time up to a length, also while the game is slow, then switches itself off.
class RealTimer : public Component {
 public:
  Event<> OnStep;  ///< every step; in the last one it is off already

  void Start(float length) {
    time_ = 0;
    length_ = length;
    Enable();
  }
  float Share() const { return length_ > 0 ? std::min(time_ / length_, 1.f) : 1; }

 private:
  void OnFrame(float) override {
    time_ += Loop::Current().RealDelta();
    if (time_ + kSlack >= length_) {
      time_ = length_;
      Disable();
    }
    OnStep();
  }

  float time_ = 0;
  float length_ = 0;
};

}  // namespace engine
