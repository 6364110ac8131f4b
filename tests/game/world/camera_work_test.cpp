#include "game/world/camera_work.h"

#include "game/names/enemy.h"
#include "game/stage/logic/stage_settings.h"
#include "tests/world.h"

using namespace game;

constexpr float kAhead = 0.49f;             // columns
constexpr float kBelow = 39;                // it looks below his feet
constexpr float kAway = 2 * kLayoutHeight;  // out of sight

class CameraWorkTest : public WorldTest {
 protected:
  engine::Point Eye() const { return screen.World.Camera(); }
  void Settle() { Frames(60); }
};

TEST_F(CameraWorkTest, LooksAheadOfTheHeroAndAtTheFoesBeforeHim) {
  struct Case {
    std::vector<int> Foes;
    float Columns;  // that it looks ahead, as camera.txt has them
  };
  const Case cases[] = {{{}, kAhead}, {{1}, kAhead}, {{1, 4}, kAhead}, {{1, 3}, 1.2f},
                        {{3}, 1.2f},  {{4}, 1.8f},   {{5}, kAhead}};
  for (const Case& one : cases) {
    std::vector<Foe> foes;
    for (const int cell : one.Foes) foes.push_back({Enemy::LONG_SWORD_LV1_TYPE_WAIT, cell, 0, 9999});
    Load("00000000", foes);
    camera.FollowStep();
    Settle();
    EXPECT_FLOAT_EQ(Eye().x, one.Columns * kColumnWidth) << one.Foes.size();
    EXPECT_FLOAT_EQ(Eye().y, -kBelow);
  }
}

/// Down a cliff it must not be there before him.
TEST_F(CameraWorkTest, FollowsLateDownThreeRows) {
  Load("00000000");
  for (const auto& [rows, isLate] : {std::pair{1, false}, {2, false}, {3, true}, {7, true}}) {
    camera.ViewXY(0, -kBelow);
    camera.TrackField(1, 0, -rows, {});
    Frames(15);
    EXPECT_EQ(-kBelow - Eye().y < kRowHeight * static_cast<float>(rows) / 4, isLate) << rows;
  }
}

TEST_F(CameraWorkTest, ALockedMoveIsNotLeftForALesserOne) {
  Load("00000000");
  camera.TrackField(1, 1, 2, {5, 7});
  Frames(10);
  camera.TrackTo(0.1f, 500, 500, false);
  Settle();
  EXPECT_FLOAT_EQ(Eye().x, (1 + kAhead) * kColumnWidth + 5);
  EXPECT_FLOAT_EQ(Eye().y, 2 * kRowHeight + 7 - kBelow);

  camera.TrackTo(1, 0, 0, true);
  camera.TrackTo(0.1f, 50, 60, true);
  Settle();
  EXPECT_EQ(Eye(), (engine::Point{50, 60}));
}

TEST_F(CameraWorkTest, ShakesToAndFro) {
  camera.ViewXY(100, 0);
  camera.ShakeX(2, 0.1f, 4);
  camera.ShakeX(9, 0.1f, 4);
  std::vector<float> places;
  for (int i = 0; i < 60; ++i) {
    Frames(1);
    if (places.empty() || places.back() != Eye().x) places.push_back(Eye().x);
  }
  EXPECT_EQ(places, (std::vector<float>{98, 100, 98, 100, 98}));
}

TEST_F(CameraWorkTest, AFreezeRefusesMovesForTenSecondsAtMost) {
  camera.Freeze(25);
  Frames(599);
  camera.TrackTo(0, 50, 50, true);
  EXPECT_EQ(Eye().x, 0);
  camera.ZoomTo(0, 50, 60, 0.1f);
  EXPECT_EQ(Eye(), (engine::Point{50, 60}));
  EXPECT_EQ(screen.World.HalfHeight(), 30);
  Frames(1);
  camera.TrackTo(0, 70, 50, false);
  EXPECT_EQ(Eye(), (engine::Point{70, 50}));
}

TEST_F(CameraWorkTest, KeepsWithinTheStageAndTheWidthSetByHand) {
  stage.Settings.CameraArea = {true, 100, 400};
  camera.ViewXY(450, 0);
  EXPECT_EQ(Eye().x, 400);
  camera.TrackTo(0, 50, 0, false);
  EXPECT_EQ(Eye().x, 100);
  camera.LimitX(200, 300);
  camera.TrackTo(0, 390, 0, false);
  EXPECT_EQ(Eye().x, 300);
}

TEST_F(CameraWorkTest, FallsOntoALandingHero) {
  Load("00000000");
  camera.TrackLanding(1, 3, 4);
  EXPECT_FLOAT_EQ(Eye().y, kAway);
  Settle();
  EXPECT_FLOAT_EQ(Eye().y, 4 - kBelow);
  camera.TrackJump(1);
  Settle();
  EXPECT_FLOAT_EQ(Eye().y, 4 - 2 * kBelow - kAway);
}
