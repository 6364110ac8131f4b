#include "game/enemy/logic/reward.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/small_states.h"
#include "game/names/combat.h"
#include "game/names/costume.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/drop_item.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

/// What the player has of whom he slays.
class RewardTest : public WorldTest {
 protected:
  void Meet(int soot) {
    Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 6000}});
    Main().Soot(soot);
  }
  void Slay() {
    enemy.HP.Hurt(999, HPCause::DAMAGE_DIRECT);
    Frames(30);
  }
  ItemData& Main() { return world.Player.Inventory.InHand().ItemData; }
  int Lying() const {
    return static_cast<int>(std::ranges::count_if(stage.DropItems, [](const auto& item) { return item.Exists(); }));
  }

  enemy::EnemyLogic& enemy = world.Enemies.All[0].Logic;
};

TEST_F(RewardTest, SootGoesIntoTheWeapon) {
  data.Enemy[0].DROP_COUNT_SOOT = 3;
  for (const auto& [costume, paidBack, sum] : {std::tuple{Costume::USAGI, 0, 13},
                                               {Costume::USAGI, 5, 18},
                                               {Costume::NINJA, 0, 14}}) {  // his clothes take one more
    data.Player[0].DEFAULT_COSTUME = costume;
    Meet(10);
    enemy.SootReward.RewardValue(paidBack);
    Slay();
    EXPECT_EQ(Main().Soot(), sum);
  }
}

TEST_F(RewardTest, SootIsThePriceOfWhatFalls) {
  data.Enemy[0].DROP_ITEM_ID = ItemName::TREE_STICK;
  data.Enemy[0].DROP_COUNT_SOOT = 3;
  Meet(0);
  Slay();
  EXPECT_EQ(Lying(), 0) << "it drops by itself in no case of a hundred";
  EXPECT_EQ(Main().Soot(), 3);
  Meet(100);
  Slay();
  EXPECT_EQ(Lying(), 1);
  EXPECT_EQ(Main().Soot(), 1);
}

TEST_F(RewardTest, OnlySootThatIsGoneHasPaid) {
  using enemy::Reward;
  data.Enemy[0].DROP_ITEM_ID = ItemName::TREE_STICK;
  data.Enemy[0].DROP_PERCENT = 100;
  for (const auto& [soot, reward] : {std::pair{0, Reward::LEFT}, {1, Reward::LEFT}, {2, Reward::BOUGHT}}) {
    Meet(soot);
    EXPECT_EQ(enemy::RewardOf(enemy), reward) << soot;
    EXPECT_EQ(Main().Soot(), 1);
  }
}

TEST_F(RewardTest, SootBreaksWhatKeepsHarmAway) {
  TakeRealData();
  Wield(ItemName::CLAYMORE, {Gift::SHELL_FLAME});
  Main().Soot(100);  // no more can gather
  world.Player.GainSoot(1, 0);
  EXPECT_TRUE(Main().Has(Gift::WHITE_STONE));
  EXPECT_FALSE(Main().Has(Gift::SHELL_FLAME));
  EXPECT_EQ(world.Player.Gifts.ShellFlame.Level(), 0) << "its bar is gone, too";
}

TEST_F(RewardTest, PoisonKills) {
  data.Enemy[0].DROP_COUNT_SOOT = 3;
  Meet(0);
  enemy.Debuff.Poison.Gather(99, 400, 100, 100);
  Frames(78);  // 1.28 s
  EXPECT_EQ(enemy.HP.Current(), 45 - 8);
  Frames(78 * 5 + 30);
  EXPECT_EQ(enemy.ID(), Enemy::LONG_SWORD_LV1_TYPE_WAIT);
  EXPECT_EQ(enemy.HP.Current(), 0);
  EXPECT_EQ(Main().Soot(), 3);
}

}  // namespace
