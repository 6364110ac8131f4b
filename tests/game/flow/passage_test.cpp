// The six ways in which the player comes into a stage.

#include "tests/game/game_test.h"

#include "game/core/data_asset_root.h"
#include "game/core/data_asset_stage.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/extra_respawn_table.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/stage_object.h"
#include "game/ui/windows/option_window.h"

using namespace game;

namespace {

using enum FlowState;
using stage::ObjectLocation;
using enum stage::KillState;

struct Passage {
  enum class Cell { START, TARGET, MONUMENT };

  FlowState Way;
  Stage From, To;
  Cell Arrival;
  bool ClosesOptions;
  stage::KillState OwnerOfDrop;  ///< what then becomes of the foe whose weapon lay there
  bool PlantsStay;
  bool HasLinkedSword;  ///< it lies there, unless he has just got it
};
using enum Passage::Cell;

const Passage kPassages[] = {
    {INITIALIZE, Stage::FOREST_02, Stage::FOREST_02, START, false, KILL, false, true},
    {TRANS_INTRO, Stage::INTRODUCTION, Stage::ASH_DRIFT_01, START, true, KILL, true, false},
    {TRANS_AREA, Stage::FOREST_02, Stage::FOREST_03, TARGET, true, RESPAWN, false, true},
    {WARP, Stage::FOREST_02, Stage::LOBBY, MONUMENT, true, RESPAWN, true, true},
    {DEAD_RECALL_TO_LOBBY, Stage::FOREST_02, Stage::LOBBY, MONUMENT, true, KILL, false, true},
    {ENDING_KILL_VOID_SWORD, Stage::VOID_02, Stage::ASH_DRIFT_01, START, true, INITIAL, false, true}};

class PassageTest : public GameTest, public testing::WithParamInterface<Passage> {
 protected:
  PassageTest() {
    save::TrackUsagiLink_BinaryData link;
    link.FindInInventory = false;
    link.FindStageName = way.To;
    link.FindX = lastCell.X - 1;
    link.FindY = lastCell.Y;
    link.ItemName = ItemName::USAGI_SWORD_BUNNY;
    link.IntEnchants = {Gift::USAGI_LINK};
    engine::Scribe().Write({{"TrackUsagiLinkSaveData", save::ToBytes(link)}});
    Start(way.From);
    if (way.From == Stage::INTRODUCTION) SkipOpening();
  }

  /// He goes that way while the options are open.
  void Pass() {
    if (way.Way == INITIALIZE) {
      root->Shared.SaveData.Save();
      Restart();
    } else if (way.Way == WARP) {
      Player().Warp.Start(way.To);
    } else if (way.Way == ENDING_KILL_VOID_SWORD) {
      Player().FlowRequests.Ending.KillVoidSword = true;
    } else if (way.Way == DEAD_RECALL_TO_LOBBY) {
      Die();
      Player().FlowRequests.Retry.ChooseLobby();
    } else {
      Player().FlowRequests.Stage.Set(way.To, lastCell.X, lastCell.Y);
    }
    root->UI.OptionWindow.Show();
    ASSERT_GE(StepsThrough(way.Way), 0);
  }

  const Passage& way = GetParam();
  const DataAsset_Field& field = RealData().StageOf(way.To).FIELD;
  const ObjectLocation lastCell{field.GROUND.back().X, field.GROUND.back().Y};
};

TEST_P(PassageTest, EachLeavesAndEntersInItsOwnWay) {
  constexpr int kOwner = 6;  // far away, in the drift
  ItemData drop;
  drop.Load(ItemName::CLAYMORE, 1, 0, 0, kOwner, {}, {}, Player().Data);
  Logic().RespawnTable.Slay(kOwner, true, false);
  const auto& grid = Player().Grid;
  Logic().LeaveDropItem({.X = grid.X() + 1, .Y = grid.Y(), .ItemData = drop}, grid.FieldIndex());
  Logic().ExtraRespawnTable.Grow({Enemy::BARRICADE_HEAL_HERB, grid.X(), grid.Y()}, 600);
  Player().Inventory.ItemBox[1].ItemData.Load(ItemName::CARRY_SWORD, 1, 0, 0, 0, {}, {}, Player().Data);

  Pass();

  ASSERT_EQ(StageNow(), way.To);
  const ObjectLocation arrival = way.Arrival == TARGET  ? lastCell
                                 : way.Arrival == START ? Logic().Settings.StartPoint.Location
                                                        : Logic().Things.Monument.Location;
  EXPECT_EQ(std::pair(Player().Grid.X(), Player().Grid.Y()), std::pair(arrival.X, arrival.Y));
  EXPECT_EQ(!root->UI.OptionWindow.IsOpen(), way.ClosesOptions);
  EXPECT_EQ(Logic().RespawnTable.FindRow(kOwner)->State(), way.OwnerOfDrop);
  EXPECT_EQ(!Logic().ExtraRespawnTable.Rows[0].IsEmpty(), way.PlantsStay);
  EXPECT_TRUE(std::ranges::any_of(root->World.Actors.Enemies.All, [&](const auto& slot) {
    return slot.Logic.ID() == field.ENEMY[0].ID && slot.Logic.Grid.X() == field.ENEMY[0].X;
  }));
  const auto isLink = [](const auto& item) { return item.ItemData.Has(Gift::USAGI_LINK); };
  EXPECT_EQ(std::ranges::any_of(Logic().DropItems, isLink), way.HasLinkedSword);
  EXPECT_FALSE(Player().Inventory.Has(ItemName::CARRY_SWORD)) << "it stays in the void";
}

/// Else he would strain against a post in the stage that he has left.
TEST_P(PassageTest, WhoIsChainedTakesHisPostAlong) {
  Player().Inventory.InHand().ItemData.Load(ItemName::CLAYMORE, 100, 0, 0, 0, {}, {Gift::ENCHANT_BIND}, Player().Data);
  Player().FollowWeapon();
  Player().Gifts.ChainGift.UpdateChain();
  Pass();
  const auto& bind = Player().Gifts.ChainGift;
  EXPECT_TRUE(bind.IsShown());
  EXPECT_EQ(std::pair(bind.X(), bind.Y()), std::pair(Player().Grid.X(), Player().Grid.Y()));
}

INSTANTIATE_TEST_SUITE_P(Ways, PassageTest, testing::ValuesIn(kPassages),
                         [](const auto& one) { return std::string(engine::NameOf(one.param.Way)); });

}  // namespace
