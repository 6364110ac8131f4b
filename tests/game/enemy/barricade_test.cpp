#include "engine/learnt_names.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/stage_settings.h"
#include "game/stage/logic/trap/trap.h"
#include "game/ui/status/keeper_bars.h"
#include "game/ui/status/map.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

/// Things that stand in the way, with the behaviour that their kind has.
class BarricadeTest : public WorldTest {
 protected:
  void Stand(Enemy name, std::string mind, int hp, std::string_view map = "00000") {
    data.Enemy = {
        {.ENEMY_ID = name, .AI_OBJECT = std::move(mind), .HP = hp, .DROP_MORE = RealData().EnemyOf(name).DROP_MORE}};
    data.Gifts = RealData().Gifts;
    std::ranges::copy(RealData().Player, std::back_inserter(data.Player));
    Load(map, {{name, 2, 0}});
  }
  void Strike(int damage = 999) { enemy.TakeHit({.Damage = {.DamageValue = damage}}); }
  int Count(ItemName name) const {
    return static_cast<int>(
        std::ranges::count_if(stage.DropItems, [&](const auto& item) { return item.ItemData.ItemName() == name; }));
  }

  enemy::EnemyLogic& enemy = world.Enemies.All[0].Logic;
};

TEST_F(BarricadeTest, ADoubleCropGivesItsLeafFirst) {
  Stand(Enemy::BARRICADE_NINJIN_DOUBLE, "AI_Barricade_CropAndLeaf", 8);
  Strike();
  EXPECT_EQ(enemy.HP.Current(), 1);
  EXPECT_EQ(Count(ItemName::NINJIN_LEAF), 1);
  Strike();
  EXPECT_EQ(enemy.HP.Current(), 0);
  EXPECT_EQ(Count(ItemName::NINJIN_LEAF), 1);
}

TEST_F(BarricadeTest, ADoubleCropGivesItsLeafAlsoToTwoBladesThatKillItAtOnce) {
  Stand(Enemy::BARRICADE_NINJIN_DOUBLE, "AI_Barricade_CropAndLeaf", 8);
  enemy.TakeHit({.Damage = {.DamageValue = 999, .TwinBladePercent = 100}});
  EXPECT_EQ(enemy.HP.Current(), 0);
  EXPECT_EQ(Count(ItemName::NINJIN_LEAF), 1);
}

TEST_F(BarricadeTest, WhatFallsFromATreeIsNotBrokenOffByTheBlow) {
  TakeRealData();
  for (const char* const name : {"BARRICADE_BIG_TREE_COLLAPSE_L", "BARRICADE_COCONUT_DOUBLE"}) {
    Load("00000", {{engine::Named<Enemy>(name), 2, 0}});
    enemy.TakeHit({.Damage = {.DamageValue = enemy.HP.Max() * 3 / 4}, .OnHit = {.StunFrames = 60}});
    EXPECT_TRUE(enemy.Action.IsCharging()) << name;
  }
}

TEST_F(BarricadeTest, AMonumentLosesAChainWithEachBlow) {
  Stand(Enemy::BARRICADE_MONUMENT_FOREST, "AI_Barricade_MonumentAshDrift", 20);
  for (const int hp : {4, 3, 2, 1, 0}) {
    Strike();
    EXPECT_EQ(enemy.HP.Current(), hp);
  }
}

TEST_F(BarricadeTest, ALooseRockTakesTheLeftOfTwoHoles) {
  Stand(Enemy::BARRICADE_ROCK_TRAP, "AI_Barricade_RockTrap", 5, "0 0 0\n\n00000");
  Strike();
  EXPECT_EQ(stage.Things.Trap.Find(2, 0), Trap::ROLLING_ROCK_LEFT);
}

TEST_F(BarricadeTest, TheMapComesBackWhenTheGreatRockIsBroken) {
  Stand(Enemy::BOSS_BIG_ROCK, "AI_Barricade_BigRock", 50);
  ui.Map.FollowStage();
  enemy.AI->NoticeAlarm();
  Frames(60 * 2);
  EXPECT_FALSE(ui.Map.IsShown()) << "its bar lies there";
  enemy.HP.Hurt(50, HPCause::DAMAGE_DIRECT);
  Frames(60 * 3);  // until its bar has been seen to empty
  EXPECT_TRUE(ui.Map.IsShown());
}

TEST_F(BarricadeTest, WhoIsOnHisWayToAnotherStageAsTheGreatRockFallsLeavesItsFightBehind) {
  playerRequests.Stage.Set(Stage::FOREST_02);
  Stand(Enemy::BOSS_BIG_ROCK, "AI_Barricade_BigRock", 50);
  EXPECT_TRUE(ui.KeepersGauges.IsOpen());
  Frames(2);
  EXPECT_FALSE(ui.KeepersGauges.IsOpen());
}

TEST_F(BarricadeTest, TheHoleIsClosedAgainAlsoWhenItsCofferIsGone) {
  Stand(Enemy::COFFER_HOLE_TRAP, "AI_Barricade_HoleTrapCoffer", 30, "00000\n\n\n\n00000");
  playerGrid.Enter(1, 0, 0, false);
  Strike(1);
  EXPECT_TRUE(playerRequests.Field.IsFall);
  EXPECT_TRUE(stage.Ground.CellAt(1, 0)->KeepOut);
  world.Enemies.RemoveAll();
  EXPECT_FALSE(stage.Ground.CellAt(1, 0)->KeepOut);
}

TEST_F(BarricadeTest, AWhiteSlimeGivesItselfUpBesideAQuietPlayer) {
  for (const bool isStruck : {true, false}) {
    Stand(Enemy::SLIME_WHITE_LINK, "AI_WhiteLinkSlime", 20);
    playerGrid.Enter(1, 0, 0, false);
    Frames(60 * 13);
    EXPECT_GT(enemy.HP.Current(), 0);
    if (isStruck) Strike();  // in its last second
    Frames(60 * 3);
    EXPECT_EQ(enemy.HP.Current(), 0);
    EXPECT_EQ(Count(ItemName::ASH_NINJIN), isStruck ? 0 : 1);
  }
  Stand(Enemy::SLIME_WHITE_LINK, "AI_WhiteLinkSlime", 20);
  playerGrid.Enter(1, 0, 0, false);
  playerHP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  Frames(60 * 120);
  EXPECT_GT(enemy.HP.Current(), 0) << "it gives a dead one nothing";
}

}  // namespace
