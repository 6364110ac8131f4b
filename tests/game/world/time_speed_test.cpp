#include "game/world/time_speed.h"

#include <gtest/gtest.h>

namespace game::world {

class TimeSpeedTest : public testing::Test {
 protected:
  void RealSeconds(float seconds) {
    for (int i = 0; i < std::lround(seconds * 60); ++i) loop.Frame(1 / 60.f);
  }

  engine::Loop loop;
  world::TimeSpeed speed;
};

TEST_F(TimeSpeedTest, LastsItsRealTimeHoweverSlowTheGameIs) {
  speed.Start(0.5f, 0, world::Slow::BETWEEN);
  EXPECT_FLOAT_EQ(loop.TimeScale, 0.001f);
  RealSeconds(0.48f);
  EXPECT_TRUE(speed.IsActive());
  RealSeconds(0.02f);
  EXPECT_FALSE(speed.IsActive());
  EXPECT_EQ(loop.TimeScale, 1);
}

TEST_F(TimeSpeedTest, IsReplacedOnlyOnRequestAndNeverWhileLocked) {
  speed.Start(1, 0.32f);
  speed.Start(1, 0.5f, world::Slow::BETWEEN);
  EXPECT_FLOAT_EQ(loop.TimeScale, 0.32f);
  speed.Start(1, 0.16f, world::Slow::KEPT);
  EXPECT_FLOAT_EQ(loop.TimeScale, 0.16f);
  speed.Start(1, 0.5f);
  speed.End();
  EXPECT_FLOAT_EQ(loop.TimeScale, 0.16f);
  speed.Start(1, 0.41f, world::Slow::FALL);
  EXPECT_FLOAT_EQ(loop.TimeScale, 0.41f);
  speed.EndAll();
  EXPECT_EQ(loop.TimeScale, 1);
}

TEST_F(TimeSpeedTest, EndsWithItsOwnerAndNoOtherEndsWithHim) {
  {
    const world::Slowness own(1, 0.36f);
    EXPECT_TRUE(own.IsActive());
    speed.Start(1, 0.41f, world::Slow::FALL);
    EXPECT_FALSE(own.IsActive());
  }
  EXPECT_FLOAT_EQ(loop.TimeScale, 0.41f);
  speed.EndAll();
  {
    const world::Slowness own(1, 0.36f);
  }
  EXPECT_EQ(loop.TimeScale, 1);
}

}  // namespace game::world
