#include "game/player/model/guard.h"

#include <gtest/gtest.h>

#include <vector>

namespace GameSystem::World2D::PhantomObject::Player::Model::Guard {
namespace {

constexpr float kFrame = 1 / 60.f;

class GuardTest : public testing::Test {
 protected:
  /// Runs until the guard amount changes; the seconds that took.
  float UntilNextGain() {
    const int before = guard.Amount_Current();
    float seconds = 0;
    while (guard.Amount_Current() == before && seconds < 60) {
      loop.Frame(kFrame);
      seconds += kFrame;
    }
    return seconds;
  }

  engine::Loop loop;
  Guard guard;
};

TEST_F(GuardTest, ChargeRaisesAFullGuardUntilItIsReleased) {
  const struct { int damageBefore, amount, max, afterRelease; } cases[] = {{0, 150, 150, 100}, {60, 60, 100, 60}};
  for (const auto& c : cases) {
    guard.Initialize_UpdateEquip(100, 2);
    guard.SetGuard(ENUM::GuardCategory::HOLD, 0);
    guard.SetDamage(c.damageBefore);
    guard.SetRelease(2);

    guard.SetGuard(ENUM::GuardCategory::HOLD, 50);
    EXPECT_EQ(guard.Amount_Current(), c.amount);
    EXPECT_EQ(guard.Amount_Max(), c.max);
    guard.SetRelease(2);
    EXPECT_EQ(guard.Amount_Current(), c.afterRelease);
    EXPECT_EQ(guard.Amount_Max(), 100);
  }
}

TEST_F(GuardTest, ABrokenGuardComesBackFasterAndFaster) {
  guard.Initialize_UpdateEquip(100, 2);
  guard.SetGuard(ENUM::GuardCategory::HOLD, 0);
  guard.SetGuardBreak(6, 2);
  EXPECT_EQ(guard.Amount_Current(), 0);

  for (const float expected : {8.f, 1.8f, 1.52f, 1.2f, 0.76f, 0.48f, 0.24f, 0.12f, 0.12f}) {
    EXPECT_NEAR(UntilNextGain(), expected, 2 * kFrame);
  }
  EXPECT_EQ(guard.Amount_Current(), 9 * 4);
}

}  // namespace
}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Guard
