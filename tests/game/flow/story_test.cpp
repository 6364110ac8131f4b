#include "tests/game/game_test.h"
#include "tests/last_steps.h"
#include "tests/play/thumbs.h"

namespace {

using enum ENUM::Schedule;
using ENUM::Stage;

/// A new game each, played by good thumbs from its title to the bottom of the world, and on to one ending. It takes
/// a while: LONG=1 plays it. Who has died too often on one stage is spared until he has left it.
class StoryTest : public GameTest {
 protected:
  void SetUp() override {
    if (!getenv("LONG")) GTEST_SKIP() << "set LONG to play it";
    engine::SeedRandom(1);
    root = std::make_unique<GameSystem::ComponentRoot>(RealData());
    Thumbs thumbs(session, *root, Thumbs::Player::GOOD);
    constexpr int kLongest = 5 * 60 * 60 * 60, kTries = 5;  // steps; deaths
    Stage stage{};
    int deathsBefore = 0;
    for (int step = 0; step < kLongest && StageNow() != Stage::BOTTOM_02; ++step) {
      if (std::exchange(stage, StageNow()) != StageNow()) deathsBefore = thumbs.Deaths();
      if (thumbs.Deaths() - deathsBefore >= kTries) Player().HP.SetInbincible_Hold();
      thumbs.Step();
    }
    ASSERT_EQ(StageNow(), Stage::BOTTOM_02) << "he died " << thumbs.Deaths() << " times";
    steps.emplace(session, *root);
    ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
  }

  /// From the last monument, without the rabbit.
  void EnterVoid() {
    Player().TrackUsagiLink.SetRemoveThisWorld();
    steps->StandOnMonument();
    steps->Pass(10);  // he sees it for the first time
    steps->HoldMonument(2);
    ASSERT_TRUE(steps->PassTo(TRANS_AREA));
    ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
    Player().Transport.Stage.Set(Stage::VOID_02, -1, -1, 2, 0, 0);
    ASSERT_TRUE(steps->PassTo(TRANS_AREA));
    ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
    steps->StandBesideVoidSword();
  }

  /// The wheel turns, and he walks on in the drift.
  void ExpectNextCycle() {
    ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
    ASSERT_EQ(StageNow(), Stage::ASH_DRIFT_01);
    Thumbs thumbs(session, *root, Thumbs::Player::GOOD);
    for (int step = 0; step < 10 * 60 * 60 && StageNow() != Stage::ASH_DRIFT_03; ++step) thumbs.Step();
    EXPECT_EQ(StageNow(), Stage::ASH_DRIFT_03);
  }

  std::optional<LastSteps> steps;
};

TEST_F(StoryTest, ToTheLastSword) {
  steps->StandBesideLastSword();
  Logic().StageObject.LastPullSword.SetActivate();
  root->UI.Button_LastPullSword.SetSync_UpdatePlayerGrid();
  steps->HoldKey(16.1f);
  ASSERT_TRUE(steps->PassTo(ENDING_LAST_PULL_SWORD));
  steps->Pass(12);
  session.Tap({});
  ExpectNextCycle();
}

TEST_F(StoryTest, ToTheMaskOfTheVoid) {
  EnterVoid();
  Player().Transport.Ending.KillVoidSword = true;
  ASSERT_TRUE(steps->PassTo(ENDING_KILL_VOID_SWORD));
  ExpectNextCycle();
}

TEST_F(StoryTest, ToTheEndOfTheThread) {
  EnterVoid();
  steps->HoldKey(2);
  steps->StandUnderThread();
  steps->ClimbThread();
  EXPECT_TRUE(steps->PassTo(ENDING_BREAK_VOID_SWORD));
}

}  // namespace
