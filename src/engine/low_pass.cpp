#include "low_pass.h"

#include <numbers>

#include "sound.h"

namespace engine {

/// The usual filter of second order, a "biquad".
void LowPass::Set(float cutoff) {
  constexpr float kResonance = 1.2f;  // above 0.7, what lies close to the cutoff is a little louder
  const float turn = 2 * std::numbers::pi_v<float> * cutoff / Sound::kRate;
  const float width = std::sin(turn) / (2 * kResonance);
  in_ = (1 - std::cos(turn)) / 2 / (1 + width);
  back1_ = -2 * std::cos(turn) / (1 + width);
  back2_ = (1 - width) / (1 + width);
}

float LowPass::Step(float value, Memory& memory) const {
  const float out = in_ * value + memory.a;
  memory.a = 2 * in_ * value - back1_ * out + memory.b;
  memory.b = in_ * value - back2_ * out;
  return out;
}

void LowPass::Apply(std::span<Sample> sound) {
  for (Sample& sample : sound) sample = {Step(sample.left, left_), Step(sample.right, right_)};

  constexpr float kSilence = 1e-15f;  // numbers that fade for ever are slow
  for (float* const value : {&left_.a, &left_.b, &right_.a, &right_.b}) {
    if (std::abs(*value) < kSilence) *value = 0;
  }
}

}  // namespace engine
