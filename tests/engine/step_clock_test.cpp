#include "engine/step_clock.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(StepClockTest, StepsFollowRealTimeAndWhatIsTooMuchIsDropped) {
  const struct {
    const char* what;
    double picture;  // seconds
    int pictures, steps;
  } cases[] = {
      {"a display of 60 Hz, not quite exact", 0.0169, 600, 600},
      {"a display of 120 Hz", 1 / 120.0, 1200, 600},
      {"a device that manages 25 pictures", 0.04, 250, 600},
      {"a device that is too slow", 0.2, 10, 60},
  };
  for (const auto& one : cases) {
    StepClock clock;
    int steps = 0;
    for (int i = 0; i < one.pictures; ++i) steps += clock.StepsAfter(one.picture);
    EXPECT_NEAR(steps, one.steps, 1) << one.what;
  }
}

}  // namespace
}  // namespace engine
