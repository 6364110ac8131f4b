#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/view/view_root.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

class EnemyActionTest : public WorldTest {
 protected:
  enemy::EnemyLogic& enemy = world.Enemies.All[0].Logic;
};

TEST_F(EnemyActionTest, WhoFallsAsleepWhileHeWindsUpStrikesNobody) {
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 1, 0, 6000}});
  enemy.StartAction(EnemysAbility::LONG_SWORD_FALL_SLASH);
  EXPECT_TRUE(enemy.Action.IsCharging());
  enemy.Debuff.Sleep.SleepUntilMet();
  Frames(60);
  EXPECT_FALSE(enemy.Action.IsAttacking());
  EXPECT_EQ(playerHP.Current(), playerHP.Max());
}

/// Some of the third level are so quick that a blow lands in the step in which it is fired.
TEST_F(EnemyActionTest, HeRestsAfterAHitAsAfterAMiss) {
  TakeRealData();
  int rests[2] = {};
  for (const int distance : {1, 5}) {
    Load("0000000000", {{Enemy::CLAYMORE_LV3_TYPE_FOUR_KNIGHT, 9, 0, 60000}});
    playerGrid.Enter(9 - distance, 0, 0, false);
    enemy.StartAction(EnemysAbility::CLAYMORE_FALL_SLASH);
    const int before = playerHP.Current();
    for (int step = 0; step < 300; ++step, Frames(1)) rests[distance > 1] += enemy.Action.IsDelaying();
    EXPECT_EQ(playerHP.Current() < before, distance == 1);
  }
  EXPECT_GT(rests[0], 0);
  EXPECT_EQ(rests[0], rests[1]);
}

/// He strikes with a step forward, for which the player may leave him no room.
TEST_F(EnemyActionTest, WhoIsPushedAsHeStrikesIsSeenWhereHeStands) {
  TakeRealData();
  for (const int distance : {1, 3}) {
    for (int push = 0; push < 60; ++push) {
      Load("0000000000", {{Enemy::CLAYMORE_LV3_TYPE_FOUR_KNIGHT, 5, 0, 60000}});
      playerGrid.Enter(5 - distance, 0, 0, false);
      enemy.StartAction(EnemysAbility::CLAYMORE_DASH_UPPER_SLASH);
      Frames(push);
      enemy.TakeHit({.Damage = {.DamageValue = 1}, .OnHit = {.TargetPush = true}});
      Frames(60);
      const float drawn = world.Enemies.All[0].View.DrawnPlace.ViewX();
      EXPECT_NEAR(drawn, enemy.Grid.ViewX(), 12) << "pushed in step " << push << ", " << distance << " away";
    }
  }
}

}  // namespace
