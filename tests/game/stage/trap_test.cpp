#include "game/stage/logic/trap/trap.h"
#include "game/core/data_asset_stage.h"
#include "game/player/logic/hp.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "stage_test.h"

using namespace game;

namespace {

class TrapTest : public StageTest {
 protected:
  int HP() const { return playerHP.Current(); }

  /// The frames until the player is hit, or 0.
  int FramesUntilHit(int most) {
    const int before = HP();
    for (int i = 1; i <= most; ++i) {
      Frames(1);
      if (HP() < before) return i;
    }
    return 0;
  }
  auto& Traps() { return stage.Things.Trap; }
};

TEST_F(TrapTest, ANeedleWaitsStrikesOnceAndSinks) {
  Load("00000");
  ASSERT_TRUE(Traps().Create(Trap::NEEDLE, 0, 0));
  Traps().Trigger(0, 0, true);
  EXPECT_EQ(FramesUntilHit(60), 0) << "who walks like a shadow is spared";
  Traps().Trigger(0, 0);
  EXPECT_EQ(FramesUntilHit(60), 24);
  Frames(143);
  EXPECT_EQ(Traps().Find(0, 0), Trap::NEEDLE);
  Frames(1);
  EXPECT_EQ(Traps().Find(0, 0), Trap::NONE);
}

TEST_F(TrapTest, ABearTrapIsGoneWithItsBite) {
  Load("00000");
  Traps().Create(Trap::BEAR_TRAP, 3, 0);
  Traps().Trigger(3, 0);
  Frames(23);
  EXPECT_EQ(Traps().TrapCount(), 1);
  Frames(1);
  EXPECT_EQ(Traps().TrapCount(), 0);
}

TEST_F(TrapTest, MagmaSmokesThreeTimesBeforeItBurns) {
  Load("00000");
  Traps().Create(Trap::MAGMA_INFINITE, 0, 0);
  Traps().Trigger(0, 0);
  EXPECT_EQ(FramesUntilHit(100), 29 + 15 + 8 + 3);
  EXPECT_EQ(FramesUntilHit(100), 5);
  Traps().RemoveAll();
  EXPECT_EQ(FramesUntilHit(100), 0);
  Traps().Create(Trap::MAGMA_FINITE, 3, 0, 3);
  Frames(179);
  EXPECT_EQ(Traps().TrapCount(), 1);
  Frames(1);
  EXPECT_EQ(Traps().TrapCount(), 0);
}

TEST_F(TrapTest, ARockRollsDownAndOffTheEdge) {
  Load("\n\n     0\n\n      0\n\n       0");
  Traps().Create(Trap::ROLLING_ROCK_RIGHT, 5, 2);
  const auto keepsOut = [this](int x, int y) { return stage.Ground.CellAt(x, y)->KeepOut; };
  Traps().Trigger(5, 2);
  EXPECT_TRUE(keepsOut(5, 2));
  Frames(45);  // 0.74 s from cell to cell
  EXPECT_FALSE(keepsOut(5, 2));
  EXPECT_TRUE(keepsOut(6, 4));
  Frames(45);
  EXPECT_FALSE(keepsOut(6, 4));
  EXPECT_EQ(Traps().TrapCount(), 1);
  Frames(39);
  EXPECT_EQ(Traps().TrapCount(), 0);
}

TEST_F(TrapTest, ARockThatRestsOrIsTakenAwayBarsNoCell) {
  Load("0000\n 0");
  Traps().Create(Trap::ROLLING_ROCK_RIGHT, 2, 0);
  Traps().Trigger(2, 0);
  EXPECT_FALSE(stage.Ground.CellAt(2, 0)->KeepOut) << "it never rolls level";
  stage.Ground.KeepOut(2, 0, true);
  Traps().RemoveAll();
  EXPECT_TRUE(stage.Ground.CellAt(2, 0)->KeepOut) << "the mark is another's";
  Traps().Create(Trap::ROLLING_ROCK_LEFT, 2, 0);
  Traps().Trigger(2, 0);
  Traps().RemoveAll();
  EXPECT_FALSE(stage.Ground.CellAt(2, 0)->KeepOut);
}

TEST_F(TrapTest, ItsSignOnAMapIsNoGround) {
  for (const std::string& name : game::stage::TrapKind::Names()) {
    EXPECT_EQ(std::ranges::count(Grounds(), game::stage::TrapKind::Find(name)->Sign, &GroundKind::Sign), 0) << name;
  }
}

TEST_F(TrapTest, OneOfAFamilyLiesOnACell) {
  Load("00000");
  EXPECT_TRUE(Traps().Create(Trap::MAGMA_INFINITE, 1, 0));
  EXPECT_FALSE(Traps().Create(Trap::MAGMA_FEVER, 1, 0));
  EXPECT_TRUE(Traps().Create(Trap::NEEDLE, 1, 0));
  EXPECT_EQ(Traps().Find(1, 0), Trap::MAGMA_INFINITE);
  EXPECT_EQ(Traps().TrapCount(), 2);
}

}  // namespace
