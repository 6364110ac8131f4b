#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/random.h"
#include "game/paper/kit.h"
#include "tests/assets.h"
#include "tests/play/thumbs.h"
#include "tests/world.h"

namespace {

using ENUM::Stage;

/// From the first step through the drift and its keeper into the nest, as players of all kinds have it.
TEST(EveningTest, EverybodyReachesTheNest) {
  TrialKit();
  constexpr int kLongest = 6 * 60 * 60;  // steps
  for (const auto kind : {Thumbs::Player::BEGINNER, Thumbs::Player::GOOD}) {
    engine::SeedRandom(1);
    engine::Session session;
    GameSystem::ComponentRoot root(RealData());
    Thumbs thumbs(session, root, kind);
    const auto& now = root.World2D.Stage.Logic.Primary.Infomation.StageName_Now;
    int steps = 0;
    while (now != Stage::LOBBY && ++steps < kLongest) thumbs.Step();
    EXPECT_EQ(now, Stage::LOBBY) << "the keeper of the drift should not stop him for ever";
    EXPECT_LE(thumbs.Deaths(), kind == Thumbs::Player::BEGINNER ? 8 : 3);
  }
}

}  // namespace
