// What waits for the player where he left it.

#include "game/stage/logic/left_things.h"
#include "engine/learnt_names.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/player/items/item_box.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/trap/trap.h"
#include "tests/game/game_test.h"

using namespace game;

namespace {

using enum FlowState;
using player::Equipped;
using player::Throw;

class LeftThingsTest : public GameTest {
 protected:
  auto& Pan() { return Logic().Things.Skillet; }

  ItemData Thing(ItemName name, const GiftList& gifts = {}, int origin = 0) {
    return Logic().NewItem(name, 0, origin, gifts);
  }

  /// Onto the hero's cell.
  void LetFall(ItemName name, float seconds, const stage::Catch& permit) {
    const auto& grid = Player().Grid;
    Logic().LeaveDropItem(
        {.X = grid.X(), .Y = grid.Y(), .FlyTime = seconds, .PermitCatch = permit, .ItemData = Thing(name)},
        grid.FieldIndex());
  }

  void Through(Stage to) {
    Player().FlowRequests.Stage.Set(to);
    ASSERT_GE(StepsThrough(TRANS_AREA), 0);
  }
  void Warp(Stage to) {
    Player().Warp.Start(to);
    ASSERT_GE(StepsThrough(WARP), 0);
  }

  int OriginOf(Enemy name) {
    for (const auto& row : Logic().RespawnTable.Rows) {
      if (row.OriginalEnemyName == name) return row.RespawnID();
    }
    return 0;
  }

  bool Lies(ItemName name) {
    return std::ranges::any_of(Logic().DropItems,
                               [name](const auto& drop) { return drop.ItemData.ItemName() == name; });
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
               {"the next day", [&] { root->Shared.SaveData.Save(), Restart(), StepsTo(WAIT_FIELD); }},
               {"home after a death",
                [&] {
                  Die();
                  Player().FlowRequests.Retry.ChooseLobby();
                  ASSERT_GE(StepsThrough(DEAD_RECALL_TO_LOBBY), 0);
                }},
               {"to where one finds a pan", [&] { Warp(Stage::FOREST_06); }}};
  for (const auto& [how, go, panStands] : kWays) {
    Start(kHere);
    Logic().LeftThings.Load({});  // of the way before
    Logic().DropItems.RemoveAll();
    Pan().RemoveSkillet();
    const auto& grid = Player().Grid;
    ASSERT_TRUE(Pan().Create(grid.X(), grid.Y(), Thing(ItemName::SKILLET, {Gift::SKILLET, Gift::ATK_S1})));
    Pan().InsertItem(Thing(ItemName::MEAT_RAW, {Gift::HP_S1}));
    const int fish = OriginOf(Enemy::IMITATION_FISH_GANTLET);
    Logic().RespawnTable.Slay(fish, true, true);
    Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Thing(ItemName::NINJA_GANTLET, {}, fish)},
                          grid.FieldIndex());
    Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Thing(ItemName::ASH_NINJIN, {Gift::ASH})},
                          grid.FieldIndex());
    Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = Thing(ItemName::CATANA_DANDARA)},
                          grid.FieldIndex());
    go();
    EXPECT_FALSE(StageNow() == Stage::FOREST_06 && Pan().Location.Exists()) << "there is only one";
    for (const Stage stage : {panStands, kHere}) {
      if (StageNow() != stage) Warp(stage);
      if (stage == panStands) {
        EXPECT_TRUE(Pan().SkilletData.Has(Gift::ATK_S1)) << how;
        EXPECT_TRUE(Pan().ContentData[0].Has(Gift::HP_S1)) << how;
      }
    }
    EXPECT_TRUE(Lies(ItemName::NINJA_GANTLET)) << how;
    EXPECT_TRUE(Lies(ItemName::ASH_NINJIN)) << how;
    EXPECT_TRUE(Lies(ItemName::CATANA_DANDARA)) << how;
    EXPECT_EQ(Pan().Location.Exists(), panStands == kHere) << how << ": there is only one";
  }
}

TEST_F(LeftThingsTest, ASecondPanIsNotCookedInTheFirst) {
  Start(Stage::CASTLE_02);
  const ItemData pan = Thing(ItemName::SKILLET, {Gift::SKILLET});
  ASSERT_TRUE(Pan().Create(Player().Grid.X(), Player().Grid.Y(), pan));
  Player().Inventory.ItemBox[1].ItemData = pan;
  ASSERT_TRUE(Player().ThrowItem(1, player::Throw::DOWN));
  session.Steps(20);
  EXPECT_FALSE(Pan().IsFilled());
  EXPECT_TRUE(Lies(ItemName::SKILLET));
}

TEST_F(LeftThingsTest, WhatHeHasLostLiesThereAlsoWhenTheProgramEndsBeforeHeGetsUp) {
  Start(Stage::FOREST_02);
  Player().Inventory.ItemBox[1].ItemData = Thing(ItemName::HALBERD, {Gift::ATK_S1});
  Player().Inventory.ItemBox[1].ItemData.Soot(20);
  Die(true);
  ASSERT_FALSE(Player().Inventory.Has(ItemName::HALBERD));
  Restart();
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  EXPECT_EQ(Player().HP.Current(), Player().HP.Max());
  EXPECT_TRUE(Lies(ItemName::HALBERD));
}

TEST_F(LeftThingsTest, WhatRotsAndWhatIsPlantedGoOnTheNextDay) {
  constexpr ItemName kThings[] = {ItemName::HALBERD, ItemName::TOMATO};
  Start(Stage::FOREST_02);
  for (int box = 1; const ItemName name : kThings) {
    Player().Inventory.ItemBox[static_cast<std::size_t>(box)].ItemData = Thing(name);
    ASSERT_TRUE(Player().ThrowItem(box++, Throw::DOWN));
  }
  session.Steps(4 * 60);  // at his feet they lie for six seconds
  root->Shared.SaveData.Save();
  Restart();
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  for (const ItemName name : kThings) EXPECT_TRUE(Lies(name)) << engine::NameOf(name);
  session.Steps(3 * 60);
  for (const ItemName name : kThings) EXPECT_FALSE(Lies(name)) << engine::NameOf(name);
  EXPECT_TRUE(std::ranges::any_of(Logic().ExtraRespawnTable.Rows, [](const auto& row) {
    return row.Seed.EnemyName == Enemy::BARRICADE_TOMATO_SINGLE;
  }));
}

TEST_F(LeftThingsTest, WhatFliesToHimComesAlong) {
  const std::function<void()> kWays[] = {
      [&] { Through(Stage::FOREST_03); }, [&] { Warp(Stage::LOBBY); }, [&] { Die(); },
      [&] {
        Player().FlowRequests.Field = {.JointX = Player().Grid.X(), .JointY = Player().Grid.Y(), .IsForward = true};
        ASSERT_GE(StepsThrough(FIELD_JOINT), 0);
      }};
  for (const auto& go : kWays) {
    Start(Stage::FOREST_02);
    LetFall(ItemName::CURRY, 2, {.Player = true});
    go();
    EXPECT_TRUE(Player().Inventory.Has(ItemName::CURRY)) << &go - kWays;
  }
}

TEST_F(LeftThingsTest, WhatStillFallsIntoHisPanIsInIt) {
  Start(Stage::FOREST_02);
  const auto& grid = Player().Grid;
  ASSERT_TRUE(Pan().Create(grid.X(), grid.Y(), Thing(ItemName::SKILLET, {Gift::SKILLET})));
  LetFall(ItemName::CURRY, 3, {.Skillet = true});
  Through(Stage::FOREST_03);
  EXPECT_EQ(Pan().ContentData[0].ItemName(), ItemName::CURRY);
}

TEST_F(LeftThingsTest, TheJavelinThatTurnsBackWhileHeLeapsComesAlong) {
  constexpr auto kThrow = engine::Named<PlayersAbility>("Javelin_BunNageR3");
  Start(Stage::FOREST_02);
  auto& bag = Player().Inventory.ItemBox;
  bag[0] = {Thing(ItemName::JAVELIN), EquipState::MAIN, true};
  bag[1] = {Thing(ItemName::CLAYMORE), EquipState::SUB, true};
  Player().FollowWeapon();
  Player().Enemies.RemoveAll();
  const auto& ground = Logic().Ground;
  const auto edge = std::ranges::find_if(ground, [&](const auto& cell) {
    return cell.HasJointRight() && !cell.IsRightLocked && !ground.Exists(cell.X + 1, cell.Y);
  });
  ASSERT_NE(edge, ground.end());
  Player().Grid.Enter(edge->X, edge->Y, edge->FieldIndex, true);
  ASSERT_TRUE(Player().StartAction(kThrow));
  session.Steps(68);  // it flies over the edge, and he may go on
  Player().FlowRequests.Field = {.JointX = edge->JointRightX, .JointY = edge->JointRightY, .IsForward = true};
  ASSERT_GE(StepsThrough(FIELD_JOINT), 0);
  EXPECT_TRUE(Player().Inventory.Has(ItemName::JAVELIN));
}

/// It falls where he stood.
TEST_F(LeftThingsTest, WhatComesOutOfChestOrPanIsNotLostWithWhoeverStepsAside) {
  enum Source { CHEST, PAN, DISH };
  for (const Source source : {CHEST, PAN, DISH}) {
    Start(Stage::LOBBY);
    Logic().LeftThings.Load({});
    Logic().DropItems.RemoveAll();
    Pan().RemoveSkillet();
    const auto& grid = Player().Grid;
    Logic().Things.Chest.ItemData[0] = Thing(ItemName::CURRY);
    ASSERT_TRUE(Pan().Create(grid.X() - 1, grid.Y(), Thing(ItemName::SKILLET, {Gift::SKILLET})));
    Pan().InsertItem(Thing(ItemName::CURRY));
    if (source == CHEST) {
      ASSERT_TRUE(Logic().TakeFromChest(0, grid.X(), grid.Y(), grid.FieldIndex()));
    } else {
      root->World.Actors.Input.Take(source == PAN ? ActionKey::KEY_TAKE_ITEM_FROM_FLICK
                                                  : ActionKey::KEY_SKILLET_COOK_COMPLATE);
    }
    ASSERT_TRUE(Player().StartAction(PlayersAbility::MoveForward));
    session.Steps(60);
    ASSERT_TRUE(Lies(ItemName::CURRY));
    Warp(Stage::FOREST_06);
    Warp(Stage::LOBBY);
    EXPECT_TRUE(Lies(ItemName::CURRY)) << source;
  }
}

/// It would fly to where he was.
TEST_F(LeftThingsTest, WhoeverIsOnHisWayKicksNothingUp) {
  Start(Stage::FOREST_02);
  const auto& grid = Player().Grid;
  Logic().DropItems.RemoveAll();
  Logic().LeaveDropItem({.X = grid.X(), .Y = grid.Y(), .ItemData = Thing(ItemName::CURRY)}, grid.FieldIndex());
  Player().FlowRequests.Stage.Set(Stage::FOREST_03);
  ASSERT_GE(StepsTo(TRANS_AREA), 0);
  session.Steps(10);
  root->World.Actors.Input.Take(ActionKey::FLICK_UP);
  EXPECT_TRUE(Logic().DropItems[0].CanBeTaken());
}

TEST_F(LeftThingsTest, TheJavelinThatHasJustLandedIsNotLostWithHim) {
  constexpr auto kThrow = engine::Named<PlayersAbility>("Javelin_BunNageR3");
  const struct {
    int Steps;
    bool IsFull = false, MeetsTrap = false;
  } kThrows[] = {{60}, {60, true}, {100}, {140}, {100, false, true}};
  for (const auto& [steps, isFull, meetsTrap] : kThrows) {
    Start(Stage::FOREST_02);
    Logic().LeftThings.Load({});  // of the throw before
    Logic().DropItems.RemoveAll();
    auto& bag = Player().Inventory.ItemBox;
    bag[0] = {Thing(ItemName::CLAYMORE), EquipState::MAIN, true};
    bag[1] = {Thing(ItemName::JAVELIN), EquipState::NONE, true};
    ASSERT_EQ(Player().Equip(1), Equipped::IN_HAND);
    if (meetsTrap) Logic().Things.Trap.Create(Trap::BEAR_TRAP, Player().Grid.X() + 3, Player().Grid.Y());
    ASSERT_TRUE(Player().StartAction(kThrow));
    session.Steps(steps);
    for (std::size_t i = 1; isFull && i < 6; ++i) bag[i].ItemData = Thing(ItemName::APPLE);
    Die();
    Player().FlowRequests.Retry.ChooseLobby();
    ASSERT_GE(StepsThrough(DEAD_RECALL_TO_LOBBY), 0);
    Warp(Stage::FOREST_02);
    EXPECT_TRUE(Lies(ItemName::JAVELIN) || Player().Inventory.Has(ItemName::JAVELIN)) << steps << isFull << meetsTrap;
  }
}

/// Whoever eats the mushroom that grows there has not eaten the axe.
TEST_F(LeftThingsTest, ATreasureThatHasSunkIsAPlantAndThenInItsCofferAgain) {
  constexpr Stage kHere = Stage::FOREST_01;
  Start(kHere);
  const int coffer = OriginOf(Enemy::COFFER_TREE_AXE);
  const auto find = [&](Enemy name, int id) {
    return std::ranges::find_if(Player().Enemies.All, [&](const auto& slot) {
      return slot.Logic.ID() == name && slot.Logic.Parameter.RESPAWN_ID == id;
    });
  };
  auto& foes = Player().Enemies.All;
  find(Enemy::COFFER_TREE_AXE, coffer)->Logic.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  session.Steps(60);
  ASSERT_TRUE(Lies(ItemName::TREE_AXE));
  session.Steps(20 * 60);
  EXPECT_FALSE(Lies(ItemName::TREE_AXE));
  const auto plant = find(Enemy::BARRICADE_MUSHROOM_RED_SINGLE, 0);
  ASSERT_NE(plant, foes.end());
  EXPECT_EQ(plant->Logic.HP.Max(), engine::Percent(60, Player().Data.EnemyOf(Enemy::BARRICADE_MUSHROOM_RED_SINGLE).HP))
      << "a treasure feeds it badly";
  Warp(Stage::LOBBY);
  Warp(kHere);
  EXPECT_NE(find(Enemy::COFFER_TREE_AXE, coffer), foes.end());
}

/// But a foe whose blade it has eaten stays dead.
TEST_F(LeftThingsTest, ATreasureThatFindsNoSoilIsInItsCofferAgain) {
  constexpr Stage kHere = Stage::CASTLE_04;
  Start(kHere);
  Player().HP.StartInvincible(60);
  const int coffer = OriginOf(Enemy::COFFER_LONG_LANCE),
            foe = OriginOf(engine::Named<Enemy>("LONG_SWORD_LV2_TYPE_WAIT"));
  const auto lives = [this](int respawnID) {
    return std::ranges::any_of(Player().Enemies.All,
                               [respawnID](const auto& slot) { return slot.Logic.Parameter.RESPAWN_ID == respawnID; });
  };
  ASSERT_TRUE(lives(foe));
  for (const bool isEaten : {false, true}) {
    for (const int id : {coffer, foe}) Logic().RespawnTable.Slay(id, true, false);
    ItemData sunk;
    sunk.Load(isEaten ? ItemName::TREE_STICK : ItemName::LONG_LANCE, 1, 0, 0, isEaten ? 0 : coffer,
              {foe, isEaten ? coffer : 0}, {}, Player().Data);
    const auto& grid = Player().Grid;
    Logic().LeaveDropItem({.X = grid.X(), .Y = grid.Y(), .ItemData = sunk}, grid.FieldIndex());
    session.Steps(13 * 60);
    ASSERT_FALSE(Lies(sunk.ItemName()));
    Warp(Stage::LOBBY);
    Warp(kHere);
    EXPECT_TRUE(lives(coffer)) << isEaten;
    EXPECT_FALSE(lives(foe)) << isEaten;
  }
}

TEST_F(LeftThingsTest, TheVoidGivesItsSwordOnce) {
  Start(Stage::ASH_DRIFT_02);
  Player().RabbitLinkTrack.Burn();
  Through(Stage::VOID_02);
  auto& drops = Logic().DropItems;
  const auto sword =
      std::ranges::find(drops, ItemName::USAGI_SWORD_BUNNY, [](const auto& drop) { return drop.ItemData.ItemName(); });
  ASSERT_NE(sword, drops.end());
  Logic().Things.Chest.InsertItem(sword->ItemData);
  sword->Remove();
  Through(Stage::ASH_DRIFT_02);
  Through(Stage::VOID_02);
  EXPECT_FALSE(Lies(ItemName::USAGI_SWORD_BUNNY));
}

/// His pan goes with him through the door.
TEST_F(LeftThingsTest, WhoeverLeftWhatLiesInHisPanStaysSlainInOtherLands) {
  Start(Stage::CASTLE_02);
  auto& rows = Logic().RespawnTable.Rows;
  const auto slain = std::ranges::find(rows, Stage::CASTLE_02, [](const auto& row) { return row.OriginalStageName; });
  Logic().RespawnTable.Slay(slain->RespawnID(), true, false);
  ASSERT_TRUE(Pan().Create(Player().Grid.X(), Player().Grid.Y(), Thing(ItemName::SKILLET, {Gift::SKILLET})));
  Pan().InsertItem(Thing(ItemName::CLAYMORE, {}, slain->RespawnID()));
  Through(Stage::FOREST_05);
  EXPECT_TRUE(Pan().IsFilled());
  EXPECT_EQ(slain->State(), stage::KillState::KILL) << "he would drop it a second time";
}

TEST_F(LeftThingsTest, AKeepersFireWaitsForWhoeverHasEarnedItAndFallsWithHim) {
  constexpr Stage kHere = Stage::FOREST_13;
  Start(kHere);
  Player().HP.StartInvincible(60);
  Player().Soot(99);  // so sooty, his sword earns the fire, even if another is in his hand by then
  auto& foes = Player().Enemies.All;
  const auto keeper =
      std::ranges::find(foes, Enemy::BOSS_DARKFOREST_ARCHER, [](const auto& slot) { return slot.Logic.ID(); });
  ASSERT_NE(keeper, foes.end());
  keeper->Logic.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  ASSERT_EQ(keeper->Logic.HP.Current(), 0);
  auto& bag = Player().Inventory.ItemBox;
  bag[1].ItemData = Thing(ItemName::CLAYMORE);
  bag[2].ItemData = Thing(ItemName::TREE_AXE);
  bag[3].ItemData.Load(ItemName::HALBERD, 1, 0, 99, 0, {1}, {}, RealData());  // has eaten: it comes before his sword
  for (const int other : {1, 2}) ASSERT_EQ(Player().Equip(other), Equipped::IN_HAND);
  Player().SortBag();
  session.Steps(60);
  EXPECT_EQ(bag[2].ItemData.Soot(), 99) << "it has not slain him";
  Die(true);
  Player().FlowRequests.Retry.ChooseLobby();
  ASSERT_GE(StepsThrough(DEAD_RECALL_TO_LOBBY), 0);
  Warp(kHere);
  EXPECT_TRUE(Lies(ItemName::BOSS_FIRE));
}

TEST_F(LeftThingsTest, WhatTheThiefHasTakenWaitsForWhoeverLeaves) {
  constexpr Stage kHere = Stage::TOWER_17;
  for (const bool isSlain : {false, true}) {
    Start(kHere);
    Logic().LeftThings.Load({});
    Logic().DropItems.RemoveAll();
    auto& foes = Player().Enemies.All;
    const auto thief =
        std::ranges::find(foes, Enemy::BOSS_AUTUMNFIELD_VARAZAREER, [](const auto& slot) { return slot.Logic.ID(); });
    ASSERT_NE(thief, foes.end());
    thief->Logic.StolenItem = Thing(ItemName::CLAYMORE);
    if (isSlain) {  // by somebody before him, whose bag is full
      const auto& grid = thief->Logic.Grid;
      Player().Grid.Enter(grid.X() - 1, grid.Y(), grid.FieldIndex(), false);
      for (std::size_t i = 1; i < 6; ++i) Player().Inventory.ItemBox[i].ItemData = Thing(ItemName::APPLE);
      thief->Logic.HP.Hurt(9999999, HPCause::DAMAGE_DIRECT);
    }
    session.Steps(60);  // by then it lies there
    Warp(Stage::LOBBY);
    Warp(kHere);
    EXPECT_TRUE(Lies(ItemName::CLAYMORE) || Player().Inventory.Has(ItemName::CLAYMORE)) << isSlain;
  }
}

}  // namespace
