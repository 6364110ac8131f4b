#pragma once

#include <span>

#include "recording.h"

namespace engine {

/// Takes away what is higher than a frequency: music behind a wall.
class LowPass {
 public:
  void Set(float cutoff);  ///< from this frequency on, in Hz
  void Apply(std::span<Sample> sound);
  void Clear() { left_ = right_ = {}; }

 private:
  struct Memory {
    float a = 0, b = 0;  // what the last two values add to the next ones
  };
  float Step(float value, Memory& memory) const;

  float in_ = 0, back1_ = 0, back2_ = 0;  // how much counts of what comes in, and of the last two that went out
  Memory left_, right_;
};

}  // namespace engine
