#include "step_clock.h"

#include <algorithm>
#include <cmath>

#include "number.h"

namespace engine {

namespace {
constexpr double kStep = 1.0 / kFrameRate;
constexpr double kShake = 0.1 * kStep;  // how far the pictures of a display come too early or too late
}

double StepClock::UntilNextStep() const { return kStep - rest_; }

int StepClock::StepsAfter(double seconds) {
  const double nearest = std::max(1.0, std::round(seconds / kStep)) * kStep;
  if (std::abs(seconds - nearest) < kShake) seconds = nearest;  // a display of 60 Hz gets one step for each picture
  rest_ += seconds;
  const int steps = static_cast<int>(rest_ / kStep + 1e-6);
  rest_ = steps > kMost ? 0 : std::max(0.0, rest_ - steps * kStep);
  return std::min(steps, kMost);
}

}  // namespace engine
