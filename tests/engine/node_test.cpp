#include <gtest/gtest.h>

#include "engine/curve.h"
#include "engine/layer.h"
#include "engine/tween.h"

namespace engine {
namespace {

TEST(NodeTest, WorldPlacesFollowAllParents) {
  Layer world;
  Node arm(world, {10, 0}), hand(arm, {5, 0});
  arm.Rotation(-270);
  arm.Scale(2);
  EXPECT_EQ(arm.Rotation(), 90);
  EXPECT_NEAR(hand.WorldPlace().x, 10, 1e-4);
  EXPECT_NEAR(hand.WorldPlace().y, 10, 1e-4);
  hand.X(2);
  EXPECT_NEAR(hand.WorldPlace().y, 4, 1e-4);
  hand.Parent(world);
  EXPECT_NEAR(hand.WorldPlace().x, 2, 1e-4);
}

TEST(CurveTest, GoesFromKeyToKeyAndStaysAtTheLastOne) {
  const Curve curve("line .5:2 fast 1:0");
  EXPECT_FLOAT_EQ(curve(0.25f), 1);
  EXPECT_FLOAT_EQ(curve(0.75f), 1.5f);
  EXPECT_FLOAT_EQ(curve(7), 0);
}

class TweenTest : public testing::Test {
 protected:
  float After(int frames) {
    for (int i = 0; i < frames; ++i) loop.Frame(0.1f);
    return node.X();
  }

  Loop loop;
  Layer world;
  Node node{world, {-1, 0}};
  Tween move{node, &Node::X};
};

TEST_F(TweenTest, ShowsItsStartAtOnceAndEndsExactly) {
  move.Start({.From = 0, .To = 10, .Length = 1});
  EXPECT_EQ(node.X(), 0);
  EXPECT_FLOAT_EQ(After(5), 5);
  EXPECT_EQ(After(5), 10);
  EXPECT_FALSE(move.Enabled());
  move.Start({.From = 300, .To = 0.1f});
  EXPECT_EQ(node.X(), 0.1f);
}

TEST_F(TweenTest, ANewStartOrAStopCancelsOneThatWaits) {
  move.Start({.From = 0, .To = 10, .Length = 1, .Delay = 0.3f});
  EXPECT_EQ(After(2), -1);
  move.Start({.From = 0, .To = 5, .Length = 1, .Whole = true});
  EXPECT_EQ(After(5), 2) << "2.5 is rounded to the even number";
  move.Start({.From = 0, .To = 5, .Length = 1, .Delay = 0.3f});
  move.Stop();
  EXPECT_EQ(After(9), 2);
}

}  // namespace
}  // namespace engine
