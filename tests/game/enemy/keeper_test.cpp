#include "tests/assets.h"
#include "tests/world.h"

namespace {

using ENUM::ItemName;

class AshDriftTest : public WorldTest {
 protected:
  AshDriftTest() {
    data = RealData();
    Load("00000000", {{ENUM::Enemy::BOSS_ASHDRIFT_CLAYMORE, 2, 0}});
  }
  void Strike(int damage) { keeper.SetHit({.Damage = {.DamageValue = damage}}); }

  GameSystem::World2D::PhantomObject::Enemy::Logic::LogicRoot& keeper = world.Enemy.EnemyList[0].Logic;
};

TEST_F(AshDriftTest, HisChainsTakeTheFirstFiveBlows) {
  const int hp = keeper.HP.Max();
  for (int blow = 1; blow <= 5; ++blow) {
    Strike(999);
    EXPECT_EQ(keeper.HP.Current(), hp - blow);
  }
  engine::TakeLog();
  Frames(60 * 10);
  EXPECT_EQ(engine::TakeLog().find("EnemyAction"), std::string::npos);
  Strike(1);
  Frames(60 * 10);
  EXPECT_NE(engine::TakeLog().find("EnemyAction = BOSS_ASHCLAYMORE_PA_"), std::string::npos);
}

TEST_F(AshDriftTest, HeCanBeBeaten) {
  for (int blow = 0; blow < 200 && keeper.HP.Current() > 0; ++blow) {
    Strike(40);
    world.Player.HP.Initialize_FirstTime(9999, 9999);
    Frames(60);
  }
  EXPECT_EQ(keeper.HP.Current(), 0);
  Frames(60 * 3);
}

TEST_F(AshDriftTest, WhoeverWaitsBesideHimIsGivenTheCarrot) {
  world.Player.Grid.SetEnter(1, 0, 0, false);
  Frames(60 * 15);
  EXPECT_GT(keeper.HP.Current(), 0);
  Frames(60 * 10);
  EXPECT_EQ(keeper.HP.Current(), 0);
  EXPECT_TRUE(std::ranges::any_of(stage.DropItem,
                                  [](const auto& item) { return item.ItemData.ItemName() == ItemName::ASH_NINJIN; }));
}

}  // namespace
