#include "engine/rope.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/layer.h"
#include "engine/tween.h"

namespace engine {
namespace {

class RopeTest : public testing::Test {
 protected:
  void Run(float seconds) {
    for (float time = 0; time < seconds; time += 1 / 60.f) loop.Frame(1 / 60.f);
  }

  Loop loop;
};

TEST_F(RopeTest, HangsBetweenItsEndsAndHoldsTogether) {
  for (const int links : {7, 20, 64}) {
    Rope rope(links);
    const float width = 4.f * static_cast<float>(links);
    rope.Hang({{0, 0}}, {{width, 0}});
    Run(6);
    const Point middle = rope.Place(links / 2);
    EXPECT_NEAR(middle.x, width / 2, width / 8) << links;
    EXPECT_LT(middle.y, -width / 10) << links;
    EXPECT_GT(middle.y, -width / 3) << links;
    for (int i = 1; i < links; ++i) {
      EXPECT_NEAR(Length(rope.Place(i) - rope.Place(i - 1)), 4 * 1.1f, 0.4f) << links << " at " << i;
    }
  }
}

TEST_F(RopeTest, FallsApartWhereItIsCutAndHangsDownFromItsEnds) {
  Rope rope(12);
  rope.Hang({{0, 0}}, {{48, 0}});
  rope.Cut(6);
  Run(12);
  EXPECT_NEAR(rope.Place(5).x, 0, 3);
  EXPECT_NEAR(rope.Place(11).x, 48, 3);
  EXPECT_LT(rope.Place(5).y, -18);
  EXPECT_LT(std::min(rope.Angle(5), 360 - rope.Angle(5)), 10);
  rope.ReleaseStart();
  Run(1);
  EXPECT_LT(rope.Place(0).y, -100);
}

TEST_F(RopeTest, ItsEndIsWhereTheNodeWentInThisStep) {
  Layer layer;
  Node hand(layer);
  Rope rope(5);
  rope.Hang({{}, &hand}, {{0, -20}});
  Tween walk(hand, &Node::X);
  walk.Start({.To = 60, .Length = 1});
  Run(0.2f);
  EXPECT_NEAR(rope.Place(0).x, hand.X(), 0.3f);
}

TEST_F(RopeTest, WhatIsSlackOrLetGoLiesOnTheFloor) {
  Rope rope(11);
  rope.Lay({{0, 11}}, {{7, 11}}, 5, 0);
  Run(3);
  EXPECT_NEAR(Length(rope.Tip(3) - rope.Place(3)), 5, 0.01f);
  for (int i = 0; i < rope.Links(); ++i) EXPECT_GT(rope.Place(i).y, 0) << i;
  rope.ReleaseStart();
  Run(3);
  EXPECT_NEAR(rope.Place(0).y, 1, 1);
}

TEST_F(RopeTest, FollowsANodeInGameTimeAndStandsStillWhenOff) {
  Layer layer;
  Node hand(layer, {100, 50});
  Rope rope(5);
  rope.Hang({{0, 10}, &hand}, {{120, 60}});
  hand.Place({110, 50});
  Run(0.1f);
  EXPECT_NEAR(rope.Place(0).x, 110, 1);

  const Point before = rope.Place(2);
  loop.TimeScale = 0;
  rope.Push(2, {0, 20});
  Run(0.1f);
  EXPECT_EQ(rope.Place(2), before);
  loop.TimeScale = 1;
  rope.Disable();
  Run(0.1f);
  EXPECT_EQ(rope.Place(2), before);
  rope.Enable();
  Run(0.1f);
  EXPECT_GT(rope.Place(2).y, before.y);
}

TEST_F(RopeTest, SwingsOnAfterAHitStop) {
  Rope rope(8, {.Slack = 1});
  rope.Hang({{0, 0}}, {{40, 0}});
  Run(1);
  float longest = 0;
  for (int step = 0; step < 240; ++step) {
    if (step % 40 == 0) rope.Push(6, {8, 0});
    loop.TimeScale = step % 40 < 5 ? 0.001f : 1;
    const Point before = rope.Place(4);
    loop.Frame(1 / 60.f);
    longest = std::max(longest, Length(rope.Place(4) - before));
  }
  EXPECT_GT(longest, 0.01f);
  EXPECT_LT(longest, 1);
}

}  // namespace
}  // namespace engine
