#include "game/core/data_asset_root.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/stage.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/soil.h"
#include "game/stage/logic/trap/trap.h"
#include "stage_test.h"

using namespace game;

namespace {

using player::Throw;
using stage::KillState;

class DropItemTest : public StageTest {};

TEST_F(DropItemTest, FliesLiesAndGoesIntoTheGround) {
  Load("00000");
  Item worn = Make(ItemName::CLAYMORE);
  worn.HP(7, 0);
  ASSERT_TRUE(stage.PutDropItem({.X = 2, .FlyTime = 0.36f, .ItemData = worn}, 0));
  const auto& item = stage.DropItems[0];
  Frames(21);
  EXPECT_TRUE(item.IsFlying());
  EXPECT_FALSE(item.CanBeTaken());
  Frames(1);
  EXPECT_TRUE(item.CanBeTaken());
  EXPECT_EQ(item.ItemData.HP(), 7);
  EXPECT_EQ(stage.FindDropItem(1, 0, 1), 0);
  EXPECT_EQ(stage.FindDropItem(1, 0), -1);
  Frames(12 * 60 - 1);
  EXPECT_TRUE(item.Exists());
  Frames(1);
  EXPECT_FALSE(item.Exists());
}

TEST_F(DropItemTest, WhatCouldNotComeAgainStays) {
  constexpr int kSlain = 7, kAlive = 8, kOnlyOne = 9, kCoffer = 10, kHammers = 11, kNobody = 0;
  for (const Enemy name :
       {Enemy::COFFER_ENCOUNT_BIG_ROCK, Enemy::COFFER_HAMMER, Enemy::BARRICADE_HAM_BARREL, Enemy::COFFER_EMPTY,
        Enemy::BARRICADE_MONUMENT_ASHDRIFT, Enemy::SLIME_BLACK_HUNGRY_BIGHP, Enemy::BARRICADE_LEAF_GREEN})
    Add(name);
  Add(ItemName::SHELL_SWORD);
  const struct {
    const char* What;
    Item Thing;
    bool IsThrownOut, Stays;
    Enemy Grows{};
    int X = 5;
  } kCases[] = {
      {"a slain foe's", Make(ItemName::CLAYMORE, {}, 0, kSlain), true, false, Enemy::BARRICADE_MUGI_SINGLE},
      {"of the last round", Make(ItemName::CLAYMORE, {}, 0, kAlive), true, false, Enemy::BARRICADE_MUGI_SINGLE},
      {"a treasure", Make(ItemName::CLAYMORE, {}, 0, kCoffer), false, false, Enemy::COFFER_EMPTY, 8},
      {"a hammer's coffer", Make(ItemName::CLAYMORE, {}, 0, kHammers), false, false, Enemy::BARRICADE_HAM_BARREL},
      {"nobody's", Make(ItemName::CLAYMORE, {}, 0, kNobody), false, false},
      {"the only one", Make(ItemName::CLAYMORE, {}, 0, kOnlyOne), false, true},
      {"the only one, thrown out", Make(ItemName::CLAYMORE, {}, 0, kOnlyOne), true, true},
      {"the only one that grows", Make(ItemName::SHELL_SWORD, {}, 0, kOnlyOne), false, true},
      {"the same, planted", Make(ItemName::SHELL_SWORD, {}, 0, kOnlyOne), true, false, Enemy::SLIME_BLACK_HUNGRY_BIGHP},
      {"the pan", Make(ItemName::SKILLET, {Gift::SKILLET}), true, true},
  };
  for (const auto& one : kCases) {
    Load("0000000000", {{Enemy::CLAYMORE_LV1_TYPE_WAIT, 9, 0, 6000, kSlain},
                        {Enemy::CLAYMORE_LV1_TYPE_WAIT, 9, 0, 6000, kAlive},
                        {Enemy::BARRICADE_MONUMENT_ASHDRIFT, 9, 0, 6000, kOnlyOne},
                        {Enemy::COFFER_ENCOUNT_BIG_ROCK, 8, 0, 6000, kCoffer},
                        {Enemy::COFFER_HAMMER, 7, 0, 6000, kHammers}});
    world.Enemies.RemoveAll();
    stage.DropItems.RemoveAll();
    stage.RespawnTable.ResetAll();
    for (const int id : {kSlain, kCoffer, kHammers}) stage.RespawnTable.Slay(id, true, false);
    stage.RespawnTable.Slay(kOnlyOne, true, true);
    stage.LeaveDropItem({.X = 5, .IsThrownOut = one.IsThrownOut, .ItemData = one.Thing}, 0);
    Frames(12 * 60);
    EXPECT_EQ(Lying() == 1, one.Stays) << one.What;
    Frames(12 * 60);
    EXPECT_EQ(Lying() == 1, one.Stays) << one.What;
    for (const int x : {5, 7, 8}) {
      const int grown = world.Enemies.IndexAt(x, 0);
      const Enemy name = grown < 0 ? Enemy::NONE : world.Enemies.All[grown].Logic.ID();
      EXPECT_EQ(name, x == one.X ? one.Grows : Enemy::NONE) << one.What;
    }
  }
}

TEST_F(DropItemTest, ItsTimeStandsStillWhileHeMakesRoomOrIsDead) {
  Load("00000");
  constexpr struct {
    int Away;
    bool IsThrownOut, Waits;
  } kThings[] = {{0, false, true}, {1, false, true}, {1, true, false}, {2, false, false}};  // the last out of his reach
  const auto lies = [this](int index) { return stage.DropItems[index].CanBeTaken(); };
  for (const bool dies : {false, true}) {
    for (const auto& [away, thrownOut, waits] : kThings) {
      ASSERT_TRUE(stage.PutDropItem(
          {.X = world.Player.Grid.X() + away, .IsThrownOut = thrownOut, .ItemData = Make(ItemName::CLAYMORE)}, 0));
    }
    Frames(6 * 60);
    if (dies) {
      world.Player.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
    } else {
      world.Player.Inventory.Open();
    }
    Frames(60 * 60);
    for (int i = 0; const auto& thing : kThings) EXPECT_EQ(lies(i++), thing.Waits || dies) << i;
    world.Player.Revive();
    world.Player.Inventory.Close();
    Frames(6 * 60 - 1);
    EXPECT_TRUE(lies(0));
    Frames(1);
    EXPECT_EQ(Lying(), 0);
  }
}

TEST_F(DropItemTest, ATreasureIsTakenBeforeWhatWasThrownOutForIt) {
  Load("00000");
  stage.LeaveDropItem({.X = 1, .ItemData = Make(ItemName::CLAYMORE)}, 0);
  world.Player.Inventory.ItemBox[1].ItemData = Make(ItemName::LEAF, {Gift::ASH});  // with 0 s left it would come first
  ASSERT_TRUE(world.Player.ThrowItem(1, Throw::DOWN));
  Frames(60);
  ASSERT_TRUE(stage.DropItems[1].CanBeTaken());
  EXPECT_EQ(stage.FindDropItem(0, 0, 4), 0);
}

TEST_F(DropItemTest, NothingGrowsOnHotGround) {
  Load("00000");
  stage.Soil.Load(10);
  stage.Things.Trap.Create(Trap::MAGMA_INFINITE, 2, 0);
  Drop(Make(ItemName::TOMATO), 2, 0);
  Frames(25 * 60);
  EXPECT_FALSE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 2, 0));
  EXPECT_TRUE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 3, 0));
  for (const int x : {1, 3}) stage.Things.Trap.Create(Trap::MAGMA_INFINITE, x, 0);
  Drop(Make(ItemName::TOMATO), 2, 0);
  Frames(13 * 60);
  EXPECT_EQ(stage.Soil.Value(), 9) << "it takes nothing from the soil either";
}

TEST_F(DropItemTest, LiesAsLongAsItsKindAndTheGroundSay) {
  Load("000000\n    ~");
  const auto time = [this](const Item& item, int x, float timeShare = 1) {
    stage.DropItems.RemoveAll();
    stage.LeaveDropItem({.X = x, .PlacedTimeShare = timeShare, .ItemData = item}, 0);
    return stage.DropItems[0].View.PlacedTime;
  };
  EXPECT_FLOAT_EQ(time(Make(ItemName::CLAYMORE), 1), 12);
  EXPECT_FLOAT_EQ(time(Make(ItemName::CLAYMORE), 1, 10), 45) << "no longer";
  EXPECT_FLOAT_EQ(time(Make(ItemName::CLAYMORE), 1, 0), 0);
  EXPECT_FLOAT_EQ(time(Make(ItemName::CLAYMORE, {Gift::USAGI_LINK}), 1), 0);
  EXPECT_FLOAT_EQ(time(Make(ItemName::TOMATO), 1), 0) << "an empty soil takes no crop";
  stage.Soil.Load(10);
  EXPECT_FLOAT_EQ(time(Make(ItemName::TOMATO), 1), 12);
  EXPECT_FLOAT_EQ(time(Make(ItemName::TOMATO, {Gift::CROPS_GROW_SPEED}), 3), 0.75f) << "beside water";
}

TEST_F(DropItemTest, WaterTakesTheSoot) {
  Load("0~0");
  Drop(Make(ItemName::CLAYMORE, {}, 40), 0, 0);
  EXPECT_EQ(stage.DropItems[0].ItemData.Soot(), 40);
  Drop(Make(ItemName::CLAYMORE, {}, 40), 1, 0);
  EXPECT_EQ(stage.DropItems[1].ItemData.Soot(), 0);
}

TEST_F(DropItemTest, AFullStageLosesNothing) {
  Load("00000");
  for (int i = 0; i < stage.DropItems.Length(); ++i) Drop(Make(ItemName::CLAYMORE), 1, 0, 0);
  stage.Things.Chest.InsertItem(Make(ItemName::LEAF));
  EXPECT_EQ(stage.DropItems.CountFree(), 0);
  EXPECT_FALSE(stage.TakeFromChest(0, 1, 0, 0));
  EXPECT_TRUE(stage.Things.Chest.ItemData[0].Exists());

  stage.KickUpDropItem(5, 3, 0, 0, 0.2f);
  EXPECT_TRUE(stage.DropItems[5].IsFlying());
  EXPECT_EQ(stage.DropItems[5].Location.X, 3);
  EXPECT_EQ(Lying(), stage.DropItems.Length());

  stage.DropItems[0].Remove();
  EXPECT_TRUE(stage.TakeFromChest(0, 1, 0, 0));
  EXPECT_FALSE(stage.Things.Chest.ItemData[0].Exists());
}

TEST_F(DropItemTest, WhatWaitsForHimStillDoesWhenHeFlicksItUpAndStepsAside) {
  Load("00000");
  for (const bool isHis : {false, true}) {
    stage.LeaveDropItem({.X = 3, .IsHis = isHis, .Stays = !isHis, .ItemData = Make(ItemName::CLAYMORE)}, 0);
    stage.KickUpDropItem(0, 3, 0, 0, 0.2f);
    Frames(11 * 60);
    stage.LeftThings.Leave(false);
    EXPECT_EQ(stage.LeftThings.All().size(), 1u) << isHis;
    stage.LeftThings.Load({});
  }
}

TEST_F(DropItemTest, WhoseRewardFindsNoPlaceIsMetAgain) {
  data.Enemy.back().DROP_ITEM_ID = ItemName::CLAYMORE;
  data.Enemy.back().DROP_PERCENT = 100;
  Load("00000", {{Enemy::BARRICADE_MUGI_SINGLE, 4, 0, 6000, 7}, {Enemy::BARRICADE_MUGI_SINGLE, 3, 0, 6000, 8}});
  for (int i = 1; i < stage.DropItems.Length(); ++i) Drop(Make(ItemName::LEAF), 1, 0, 0);
  for (const int slot : {0, 1}) {
    world.Enemies.All[slot].Logic.HP.Hurt(99, HPCause::DAMAGE_DIRECT);
  }
  EXPECT_EQ(stage.RespawnTable.FindRow(7)->State(), KillState::KILL);
  EXPECT_EQ(stage.RespawnTable.FindRow(8)->State(), KillState::INITIAL);
}

TEST_F(DropItemTest, WhatNobodyKeepsWaitsForAPlace) {
  Load("00000");
  for (int i = 0; i < stage.DropItems.Length(); ++i) Drop(Make(ItemName::LEAF), 1, 0, 0);
  stage.LeaveDropItem({.X = 3, .ItemData = Make(ItemName::CLAYMORE)}, 0);
  Frames(9);
  stage.DropItems[5].Remove();
  Frames(1);
  EXPECT_EQ(stage.DropItems[5].ItemData.ItemName(), ItemName::CLAYMORE);
  EXPECT_TRUE(stage.DropItems.Waiting().empty());
}

TEST_F(DropItemTest, AThrowLandsOnTheNextCellBelowOrAtHisFeet) {
  struct Case {
    std::string_view Map;
    Throw To;
    int X, Y;
    float Time;
  };
  for (const Case& c : {Case{"0\n\n\n 0", Throw::RIGHT, 1, 3, 0.81f}, Case{"0", Throw::RIGHT, 0, 0, 0.48f},
                        Case{"00", Throw::UP, 0, 0, 0.36f}, Case{"00", Throw::DOWN, 0, 0, 0.12f}}) {
    Load(c.Map);
    world.Player.Inventory.ItemBox[1].ItemData = Make(ItemName::CLAYMORE);
    ASSERT_TRUE(world.Player.ThrowItem(1, c.To));
    const auto& item = stage.DropItems[0];
    EXPECT_EQ(item.Location.X, c.X) << c.Map;
    EXPECT_EQ(item.Location.Y, c.Y) << c.Map;
    EXPECT_NEAR(item.View.FlyTime, c.Time, 0.001f) << c.Map;
    stage.DropItems.RemoveAll();
  }
}

TEST_F(DropItemTest, WhatIsStruckOutOfTheAirFallsFromThere) {
  Load("00000");
  for (int i = 0; i < 8; ++i) {
    ASSERT_TRUE(stage.PutDropItem(stage::Flip({.X = 3, .ItemData = Make(ItemName::TOMATO)}, 1), 0));
    EXPECT_EQ(stage.DropItems[i].View.StartViewX, ToViewX(3));
  }
}

TEST_F(DropItemTest, NothingFallsWhereNobodyMayGo) {
  Load("0000");
  for (const int x : {2, 3}) stage.Ground.KeepOut(x, 0, true);
  Drop(Make(ItemName::CLAYMORE), 3, 0);
  EXPECT_EQ(stage.DropItems[0].Location.X, 1);
  stage.Ground.KeepOut(0, 0, true);  // by the rock that he has set off there
  stage.KickUpDropItem(0, 0, 0, 0, 0.2f);
  EXPECT_EQ(stage.DropItems[0].Location.X, 0) << "he stands there himself";
}

TEST_F(DropItemTest, ACropGrowsOutOfTheGround) {
  Load("00000");
  stage.Soil.Load(10);
  Drop(Make(ItemName::TOMATO), 2, 0, 0.1f);
  Frames(72);
  EXPECT_EQ(Lying(), 0);
  EXPECT_EQ(stage.Soil.Value(), 9);
  Frames(12 * 60 - 1);
  EXPECT_FALSE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 2, 0));
  Frames(1);
  EXPECT_TRUE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 2, 0));
  EXPECT_FALSE(stage.ExtraRespawnTable.Rows[0].IsEmpty());
  stage.ExtraRespawnTable.Slay(Enemy::BARRICADE_TOMATO_SINGLE, Stage::FOREST_01, 2, 0);
  EXPECT_TRUE(stage.ExtraRespawnTable.Rows[0].IsEmpty());
}

TEST_F(DropItemTest, ACropThatGrowsWildTakesTwiceAsMuchOfTheSoil) {
  stage.Soil.Load(10);
  for (const auto& [gift, left] : {std::pair{Gift::NONE, 9}, {Gift::CROPS_OVER_GROW, 9 - 2}}) {
    Load("00000");
    Drop(Make(ItemName::TOMATO, {gift}), 2, 0, 0.1f);
    Frames(72);
    EXPECT_EQ(stage.Soil.Value(), left);
  }
}

TEST_F(DropItemTest, WhoCutsOnePlantLeavesTheOtherToGrow) {
  Load("00000");
  const auto plant = [this](float seconds) {
    stage.ExtraRespawnTable.Grow({.EnemyName = Enemy::BARRICADE_TOMATO_SINGLE, .X = 2}, seconds);
  };
  plant(2);
  plant(1);
  Frames(61);
  ASSERT_TRUE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 2, 0));
  world.Enemies.All[0].Logic.HP.Hurt(99, HPCause::DAMAGE_DIRECT);
  Frames(60);
  EXPECT_TRUE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 2, 0));
}

TEST_F(DropItemTest, AWitheredCropNeverComes) {
  Load("00000");
  stage.Soil.Load(10);
  Drop(Make(ItemName::TOMATO), 2, 0, 0.1f);
  Frames(100);
  stage.ExtraRespawnTable.Wither();
  Frames(12 * 60);
  EXPECT_FALSE(Stands(Enemy::BARRICADE_TOMATO_SINGLE, 2, 0));
}

TEST_F(DropItemTest, ASlainEnemyGrowsBackOutOfWhatItDropped) {
  Load("00000", {{Enemy::CLAYMORE_LV1_TYPE_WAIT, 4, 0, 6000, 7}});
  ASSERT_TRUE(Stands(Enemy::CLAYMORE_LV1_TYPE_WAIT, 4, 0));
  world.Enemies.RemoveAll();
  stage.RespawnTable.Slay(7, true, false);
  EXPECT_EQ(stage.RespawnTable.FindRow(7)->State(), KillState::KILL);
  Drop(Make(ItemName::CLAYMORE, {}, 0, 7), 1, 0, 0.1f);
  Frames(72);
  EXPECT_EQ(stage.RespawnTable.FindRow(7)->State(), KillState::RESPAWN);
  Frames(6 * 60);
  EXPECT_TRUE(Stands(Enemy::BARRICADE_MUGI_SINGLE, 1, 0)) << "as the plant on which its weapon grows";
  stage.Load(Stage::FOREST_01);
  world.Enemies.RemoveAll();
  world.Enemies.LoadStage();
  EXPECT_TRUE(Stands(Enemy::CLAYMORE_LV1_TYPE_WAIT, 1, 0)) << "and as itself at the next visit";
}

TEST_F(DropItemTest, EachFoeComesUpAsThePlantOfItsWeapon) {
  TakeRealData();
  constexpr std::pair<const char*, Enemy> kFoes[] = {{"CLAYMORE_LV2_TYPE_WALK", Enemy::BARRICADE_MUGI_SINGLE},
                                                     {"LONG_SWORD_LV2_TYPE_JUMP", Enemy::BARRICADE_NINJIN_SINGLE},
                                                     {"LONG_SWORD_LV3_TYPE_ASH", Enemy::BARRICADE_NINJIN_DOUBLE},
                                                     {"CROSS_BOW_LV1_TYPE_WAIT", Enemy::BARRICADE_HEAL_HERB}};
  std::vector<Foe> foes;
  for (const auto& [name, plant] : kFoes) {
    foes.push_back({*engine::MemberOf<Enemy>(name), 9, 0, 6000, 7 + static_cast<int>(foes.size())});
  }
  Load("0000000000", foes);
  world.Enemies.RemoveAll();
  for (int i = 0; i < std::ssize(kFoes); ++i) {
    stage.RespawnTable.Slay(7 + i, true, false);
    stage.RespawnTable.RespawnHere(7 + i, 2 + i, 0, 0.1f);
  }
  Frames(10);
  for (int i = 0; i < std::ssize(kFoes); ++i) EXPECT_TRUE(Stands(kFoes[i].second, 2 + i, 0)) << kFoes[i].first;
}

TEST_F(DropItemTest, WhatFallsMayBecomeAPanATrapOrMagma) {
  Load("000000");
  Drop(Make(ItemName::SKILLET, {Gift::SKILLET}), 1, 0);
  EXPECT_TRUE(stage.Things.Skillet.Location.IsAt(1, 0));
  ASSERT_TRUE(stage.PutDropItem(
      {.X = 1, .Y = 0, .FlyTime = 0.1f, .PermitCatch = {.Skillet = true}, .ItemData = Make(ItemName::TOMATO)}, 0));
  Frames(6);
  EXPECT_EQ(stage.Things.Skillet.ContentData[0].ItemName(), ItemName::TOMATO);
  EXPECT_EQ(Lying(), 0);

  Drop(Make(ItemName::SKILLET, {Gift::SKILLET}), 2, 0);
  EXPECT_EQ(Lying(), 1) << "there is one pan on a stage";

  Drop(Make(ItemName::TRAP_NEEDLE, {Gift::TRAP}), 3, 0);
  EXPECT_EQ(stage.Things.Trap.Find(3, 0), Trap::NEEDLE);
  const Item stone = Make(ItemName::MAGMA_STONE, {Gift::MAGMA_STONE});
  Drop(stone, 4, 0);
  EXPECT_EQ(stage.Things.Trap.Find(4, 0), Trap::NONE) << "whoever finds it can take it";
  stage.LeaveDropItem({.X = 4, .FlyTime = 0.1f, .IsThrownOut = true, .ItemData = stone}, 0);
  Frames(6);
  EXPECT_EQ(stage.Things.Trap.Find(4, 0), Trap::MAGMA_FINITE);
  Drop(stone, 4, 0);
  EXPECT_EQ(Lying(), 2) << "the third stone melts";
  EXPECT_EQ(stage.Things.Trap.TrapCount(), 2);
}

TEST_F(DropItemTest, WhatIsParriedAgainAndAgainBecomesSomethingElse) {
  Load("000");
  const auto find = [this](ItemName name) -> const Item* {
    const auto found =
        std::ranges::find_if(stage.DropItems, [name](const auto& item) { return item.ItemData.ItemName() == name; });
    return found == stage.DropItems.end() ? nullptr : &found->ItemData;
  };
  stage.LeaveDropItem({.X = 0, .Y = 0, .FlyTime = 0.1f, .ItemData = Make(ItemName::COCONUT)}, 0);
  const auto parry = [this](int times) {
    for (; times > 0; --times) {
      world.Player.FlickParry.Parry(1, 1);
      Frames(30);  // so long it flies
    }
  };
  parry(1);
  Frames(150);
  stage.DropItems.RemoveAll();
  stage.LeaveDropItem({.X = 0, .Y = 0, .FlyTime = 0.1f, .ItemData = Make(ItemName::COCONUT)}, 0);
  parry(3);
  EXPECT_EQ(find(ItemName::COCONUT_JUICE), nullptr) << "after a pause he begins anew";
  parry(1);
  EXPECT_NE(find(ItemName::COCONUT_JUICE), nullptr);
  EXPECT_EQ(find(ItemName::COCONUT), nullptr);

  stage.DropItems.RemoveAll();
  Item log;
  log.Load(ItemName::RAW_HAM_LOG, 100, 0, 0, 0, {}, {}, data);
  stage.LeaveDropItem({.X = 0, .Y = 0, .FlyTime = 0.1f, .ItemData = log}, 0);
  world.Player.FlickParry.Parry(1, 1);
  Frames(7);
  ASSERT_TRUE(find(ItemName::HAM) && find(ItemName::RAW_HAM_LOG));
  EXPECT_EQ(find(ItemName::HAM)->HP(), 20);
  EXPECT_EQ(find(ItemName::RAW_HAM_LOG)->HP(), 70);
}

TEST_F(DropItemTest, WhatBouncesOffHisParryStaysHis) {
  Load("000");
  stage.LeaveDropItem({.X = 0, .Y = 0, .FlyTime = 0.1f, .IsHis = true, .ItemData = Make(ItemName::COCONUT)}, 0);
  world.Player.FlickParry.Parry(1, 1);
  Frames(8);
  EXPECT_TRUE(std::ranges::any_of(stage.DropItems, [](const auto& drop) { return drop.IsFlying() && drop.IsHis; }));
}

TEST_F(DropItemTest, ThePlayerCatchesWhatFallsOntoHim) {
  Load("000");
  stage.LeaveDropItem(
      {.X = 0, .Y = 0, .FlyTime = 0.1f, .PermitCatch = {.Player = true}, .ItemData = Make(ItemName::CLAYMORE)}, 0);
  Frames(6);
  EXPECT_TRUE(world.Player.Inventory.Has(ItemName::CLAYMORE));
  EXPECT_EQ(Lying(), 0);
}

}  // namespace
