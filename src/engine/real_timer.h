#pragma once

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
  float Share() const { return length_ > 0 ? time_ / length_ : 1; }

 private:
  void OnFrame(float) override {
    time_ += Loop::Current().RealDelta();
    if (time_ + kSlack >= length_) {
      time_ = length_;  // kept, unlike a `CountTimer`'s: `OnStep` asks for the last share, too
      Disable();
    }
    OnStep();
  }

  float time_ = 0;  // from 12 s on it may end a step late, which nobody sees or hears
  float length_ = 0;
};

}  // namespace engine
