// What waits for the player where he left it.

#include "engine/learnt_names.h"
#include "tests/game/game_test.h"

namespace {

using enum ENUM::Schedule;
using ENUM::Enchant;
using ENUM::Enemy;
using ENUM::ItemName;
using ENUM::Stage;

class LeftThingsTest : public GameTest {
 protected:
  auto& Pan() { return Logic().StageObject.Skillet; }

  GenericUtility::ItemData Thing(ItemName name, const GenericUtility::ItemData::Enchants& gifts, int origin = 0) {
    return Logic().NewItem(name, 0, origin, gifts);
  }

  void Through(Stage to) {
    Player().Transport.Stage.Set(to, -1, -1, 2, 0, 0);
    ASSERT_GE(StepsThrough(TRANS_AREA), 0);
  }
  void Warp(Stage to) {
    Player().Warp.SetExcute(StageNow(), to);
    ASSERT_GE(StepsThrough(WARP), 0);
  }

  int OriginOf(Enemy name) {
    for (const auto& row : Logic().RespawnTable.TableList) {
      if (row.OriginalEnemyName == name) return row.RespawnID();
    }
    return 0;
  }

  bool Lies(ItemName name) {
    return std::ranges::any_of(Logic().DropItem, [name](const auto& drop) { return drop.ItemData.ItemName() == name; });
  }
};

TEST_F(LeftThingsTest, HisPanAndTheOnlyOneOfItsKindAreThereAgain) {
  constexpr Stage kHere = Stage::CASTLE_02;
  const struct {
    const char* How;
    std::function<void()> Go;
    Stage PanStands = kHere;
  } kWays[] = {{"by a stone and back", [&] { Warp(Stage::LOBBY); }},
               {"through a door", [&] { Through(Stage::CASTLE_03); }, Stage::CASTLE_03},
               {"the next day", [&] { root->Singleton.BinarySaveData.Save(), Restart(), StepsTo(WAIT_FIELD); }},
               {"home after a death",
                [&] {
                  Die();
                  Player().Transport.Retry.Activate_Lobby();
                  ASSERT_GE(StepsThrough(DEAD_RECALL_TO_LOBBY), 0);
                }},
               {"to where one finds a pan", [&] { Warp(Stage::FOREST_06); }, Stage::FOREST_06}};
  for (const auto& [how, go, panStands] : kWays) {
    Start(kHere);
    Logic().LeftThings.Load({});  // of the way before
    Logic().DropItem_RemoveAll();
    Pan().RemoveSkillet();
    const auto& grid = Player().Grid;
    ASSERT_TRUE(Pan().Create(grid.X(), grid.Y(), Thing(ItemName::SKILLET, {Enchant::SKILLET, Enchant::ATK_S1})));
    Pan().InsertItem(Thing(ItemName::MEAT_RAW, {Enchant::HP_S1}));
    const int fish = OriginOf(Enemy::IMITATION_FISH_GANTLET);
    ASSERT_TRUE(Logic().RespawnTable.SetSlayAndDrop(fish, true, true));
    Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Thing(ItemName::NINJA_GANTLET, {}, fish)},
                          grid.FieldIndex());
    Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Thing(ItemName::ASH_NINJIN, {Enchant::ASH})},
                          grid.FieldIndex());
    Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Thing(ItemName::CATANA_DANDARA, {})},
                          grid.FieldIndex());
    go();
    for (const Stage stage : {panStands, kHere}) {
      if (StageNow() != stage) Warp(stage);
      if (stage == panStands) {
        EXPECT_TRUE(Pan().SkilletData.ToHas(Enchant::ATK_S1)) << how;
        EXPECT_TRUE(Pan().ContentData[0].ToHas(Enchant::HP_S1)) << how;
      }
    }
    EXPECT_TRUE(Lies(ItemName::NINJA_GANTLET)) << how;
    EXPECT_TRUE(Lies(ItemName::ASH_NINJIN)) << how;
    EXPECT_TRUE(Lies(ItemName::CATANA_DANDARA)) << how;
    EXPECT_EQ(Pan().Location.Exist(), panStands == kHere) << how << ": there is only one";
  }
}

TEST_F(LeftThingsTest, WhatFliesOutOfHisChestIsNotLostWhenTheGameIsSavedAndEnds) {
  Start(Stage::LOBBY);
  const auto [x, y, field] = Logic().StageObject.ItemBank.Location;
  Logic().StageObject.ItemBank.ItemData[1] = Thing(ItemName::CLAYMORE, {});
  ASSERT_TRUE(root->Singleton.BinarySaveData.Save());
  for (const int steps : {5, 60}) {
    Player().Grid.SetEnter(x, y, field, true);
    ASSERT_TRUE(Logic().SetDropItem_ItemBank_Pull(1, x, y, field));
    session.Steps(steps);
    EXPECT_EQ(root->Singleton.BinarySaveData.Save(), steps == 60) << "what another thing asks for";
    Restart();
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    const bool isInBag = Player().Inventory.ItemBox_Has(ItemName::CLAYMORE);
    EXPECT_NE(isInBag, Logic().StageObject.ItemBank.ItemData[1].ItemName() == ItemName::CLAYMORE) << steps;
  }
}

/// His pan goes with him through the door.
TEST_F(LeftThingsTest, WhoeverLeftWhatLiesInHisPanStaysSlainInOtherLands) {
  Start(Stage::CASTLE_02);
  auto& rows = Logic().RespawnTable.TableList;
  const auto slain = std::ranges::find(rows, Stage::CASTLE_02, [](const auto& row) { return row.OriginalStageName; });
  ASSERT_TRUE(Logic().RespawnTable.SetSlayAndDrop(slain->RespawnID(), true, false));
  ASSERT_TRUE(Pan().Create(Player().Grid.X(), Player().Grid.Y(), Thing(ItemName::SKILLET, {Enchant::SKILLET})));
  Pan().InsertItem(Thing(ItemName::CLAYMORE, {}, slain->RespawnID()));
  Through(Stage::FOREST_05);
  EXPECT_TRUE(Pan().FindContent());
  EXPECT_EQ(slain->State(), GameSystem::World2D::Stage::Logic::RespawnTable::KillState::KILL)
      << "he would drop it a second time";
}

TEST_F(LeftThingsTest, AKeepersFireWaitsForWhoeverHasEarnedItAndFallsWithHim) {
  constexpr Stage kHere = Stage::FOREST_13;
  Start(kHere);
  Player().HP.SetInbincible_Hold();
  Player().SetCountSoot(99);
  auto& foes = Player().Enemy.EnemyList;
  const auto keeper =
      std::ranges::find(foes, Enemy::BOSS_DARKFOREST_ARCHER, [](const auto& slot) { return slot.Logic.ID(); });
  ASSERT_NE(keeper, foes.end());
  for (int i = 0; i < 99; ++i) keeper->Logic.HP.SetDamage(999, ENUM::HP_UpdateFactor::DAMAGE_DIRECT, 1);
  session.Steps(60);
  EXPECT_FALSE(root->Singleton.BinarySaveData.Save()) << "he would be gone, and his fire with him";
  Die(true);
  Player().Transport.Retry.Activate_Lobby();
  ASSERT_GE(StepsThrough(DEAD_RECALL_TO_LOBBY), 0);
  EXPECT_TRUE(root->Singleton.BinarySaveData.Save());
  Warp(kHere);
  EXPECT_TRUE(Lies(ItemName::BOSS_FIRE));
}

}  // namespace
