#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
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
  EXPECT_EQ(world.Player.HP.Current(), world.Player.HP.Max());
}

}  // namespace
