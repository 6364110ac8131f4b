#include "game/enemy/enemy_list.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/view/player_view.h"
#include "game/stage/logic/ground.h"
#include "game/ui/windows/message_box.h"
#include "tests/game/game_test.h"
#include "tests/play/thumbs.h"

using namespace game;

namespace {

struct Evening {
  const char* Name;
  Skill Player;
  int MostDeaths;
};

class EveningTest : public GameTest, public testing::WithParamInterface<Evening> {
 protected:
  /// Notices are few, and leave him time to breathe.
  void Watch(int step) {
    const bool isShown = root->UI.MessageBox.IsShown();
    if (isShown && !isShown_) {
      EXPECT_GE(step - std::exchange(begun_, step), 10 * 60) << "notice " << notices_;
      EXPECT_LE(++notices_, 15);
    }
    isShown_ = isShown;
  }

  int notices_ = 0;
  int begun_ = -10 * 60;
  bool isShown_ = false;
};

/// From the title through the drift, past its keeper and the nest, to the other side of the forest's fire.
TEST_P(EveningTest, HeComesPastTheFire) {
  constexpr int kMostSeconds = 12 * 60;
  for (const unsigned seed : {1u, 2u, 3u}) {
    BeginAnew(seed);
    notices_ = 0;
    begun_ = -10 * 60;
    Thumbs thumbs(session, *root, GetParam().Player);
    for (int second = 0; second < kMostSeconds && StageNow() != Stage::FOREST_08; ++second) {
      for (int step = 0; step < 60; ++step) {
        thumbs.Step();
        Watch(60 * second + step);
      }
      const std::string log = engine::TakeLog();
      ASSERT_EQ(log.find("error: "), log.npos) << log;
    }
    EXPECT_EQ(StageNow(), Stage::FOREST_08) << "seed " << seed << ": " << thumbs.Report();
    EXPECT_LE(thumbs.Deaths(), GetParam().MostDeaths) << "seed " << seed;
  }
}

INSTANTIATE_TEST_SUITE_P(Players, EveningTest,
                         testing::Values(Evening{"Beginner", Skill::BEGINNER, 3}, Evening{"Hurried", Skill::HURRIED, 5},
                                         Evening{"Person", Skill::PERSON, 3}, Evening{"Good", Skill::GOOD, 0}),
                         [](const auto& one) { return one.param.Name; });

class LowScreenTest : public GameTest {
 protected:
  void LeapTo(int x, int y) { Requests().Field = {.JointX = x, .JointY = y, .IsForward = true}; }

  /// For so many seconds, by whoever has a screen of only 2:3.
  void ExpectHimSeen(int seconds) {
    constexpr float kTall = 34;
    const auto& hero = root->World.Actors.View.DrawnPlace;
    for (int step = 0; step < 60 * seconds; ++step) {
      session.Steps(1);
      const engine::Point eye = session.Screen.World.Camera();
      ASSERT_LE(hero.ViewY() + kTall - eye.y, kLayoutHeight / 2) << "step " << step;
      ASSERT_LT(eye.x - hero.ViewX(), kLayoutWidth / 2) << "step " << step;
    }
  }
};

TEST_F(LowScreenTest, HeIsSeenAsHeDropsBeforeTheFirstKeeperAndWhileTheCameraGreetsHim) {
  Start(Stage::ASH_DRIFT_05);
  const auto& ground = Logic().Ground;
  const auto ledge = std::ranges::find_if(ground, [](const auto& cell) { return cell.JointRightY >= cell.Y + 4; });
  ASSERT_NE(ledge, ground.end());
  LeapTo(ledge->X, ledge->Y);
  session.Steps(4 * 60);
  LeapTo(ledge->JointRightX, ledge->JointRightY);
  ExpectHimSeen(10);
  EXPECT_EQ(root->World.Actors.Enemies.Target.Y(), ledge->JointRightY);
}

}  // namespace
