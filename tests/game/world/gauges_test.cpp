#include "game/world/gauges.h"

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/program.h"
#include "game/paper/kit.h"

namespace game::world {

class GaugesTest : public testing::Test {
 protected:
  bool SeenAfter(int steps) {
    for (int i = 0; i < steps; ++i) program.Step();
    program.Draw();
    return !program.Canvas.Vertices().empty();
  }

  engine::Program program{{540, 960}};
  paper::Kit kit{engine::AssetFolder() / "art"};
  engine::Node character{program.Screen.World};
};

TEST_F(GaugesTest, AStoreStaysInSightForAWhileAfterItsLastChange) {
  world::DebuffBar bar(character);
  bar.Fill("POISON", 0.5f, 0);
  EXPECT_TRUE(SeenAfter(60));
  bar.Fill("POISON", 0.8f, 0);
  EXPECT_TRUE(SeenAfter(84));  // 1.4 s
  EXPECT_FALSE(SeenAfter(7));
}

TEST_F(GaugesTest, ChargeBarsEndWithTheirBlows) {
  world::ChargeBar bars(character);
  const int landing[] = {12, 24};
  bars.Play(60, {}, landing);
  EXPECT_TRUE(SeenAfter(82));  // 60 + 24
  EXPECT_FALSE(SeenAfter(4));
  bars.PlayDelay(0.5f);
  EXPECT_TRUE(SeenAfter(29));
  EXPECT_FALSE(SeenAfter(1));
}

}  // namespace game::world
