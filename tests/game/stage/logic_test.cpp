#include <unistd.h>

#include <filesystem>

#include "game/core/data_asset_stage.h"
#include "game/core/save/save_data.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/player_logic.h"
#include "game/stage/logic/chest.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/respawn_table.h"
#include "game/stage/logic/skillet.h"
#include "stage_test.h"

using namespace game;

namespace {

using save::SaveData;
using stage::KillState;

class StageLogicTest : public StageTest {};

TEST_F(StageLogicTest, TheFieldKnowsItsCells) {
  Load("    000000000\n  111\n    ~");
  const auto& ground = stage.Ground;
  EXPECT_EQ(ground.CellAt(3, 0), nullptr);
  ASSERT_TRUE(ground.Exists(12, 0));
  EXPECT_EQ(ground.MinXOf(ground.CellAt(12, 0)->FieldIndex), 4);
  EXPECT_EQ(ground.MinXOf(1), 2);
  EXPECT_EQ(ground.MaxXOf(7), 0);
  EXPECT_TRUE(ground.IsNearWater(3, 1));
  EXPECT_FALSE(ground.IsNearWater(4, 1)) << "only beside it, not straight below";
}

TEST_F(StageLogicTest, LocksCloseTheJointsOfAField) {
  DataAsset_Field field;
  field.GROUND = Draw("000 111");
  field.GROUND[0].JOINT_LEFT = {9, 9};
  field.GROUND[2].JOINT_RIGHT = {4, 0};
  data.Stages = {{.STAGE_ID = Stage::FOREST_01, .AREA = StageCategory::FOREST, .FIELD = field}};
  stage.Load(Stage::FOREST_01);
  stage.Ground.LockJoints(0, true);
  EXPECT_EQ(stage.Ground.LeftLock()->X, 0);
  EXPECT_EQ(stage.Ground.RightLock()->X, 2);
  stage.Ground.LockJoints(0, false);
  EXPECT_EQ(stage.Ground.LeftLock(), nullptr);
}

TEST_F(StageLogicTest, AnEnemyDiesGrowsBackOrIsGone) {
  Load("00000", {{Enemy::CLAYMORE_LV1_TYPE_WAIT, 4, 0, 0, 7}});
  auto& row = *stage.RespawnTable.FindRow(7);
  const auto respawn = [&row] { return row.Respawn(Stage::LOBBY, 1, 0, 0.1f), row.State() == KillState::RESPAWN; };
  EXPECT_FALSE(respawn());
  row.Slay(false, false);
  EXPECT_EQ(row.State(), KillState::INITIAL) << "whoever leaves no item comes back by himself";
  row.Slay(true, false);
  EXPECT_EQ(row.EnemyName(), Enemy::NONE);
  row.Slay(false, false);  // nobody dies twice
  EXPECT_TRUE(respawn());
  EXPECT_EQ(row.StageName(), Stage::LOBBY);
  Frames(7);
  EXPECT_FALSE(Stands(Enemy::BARRICADE_MUGI_SINGLE, 1, 0)) << "nobody is there to see it";
  row.Slay(false, false);
  EXPECT_EQ(row.StageName(), Stage::FOREST_01);
  row.Slay(true, true);
  EXPECT_EQ(row.State(), KillState::LOCKED);
  EXPECT_FALSE(respawn());
  row.Load(9, Stage::LOBBY, 1, 2);
  EXPECT_EQ(row.State(), KillState::INITIAL) << "what no record can mean";
  EXPECT_EQ(row.X(), 4);
}

TEST_F(StageLogicTest, ThePanCooksFasterWithMoreGifts) {
  Load("00000");
  auto& skillet = stage.Things.Skillet;
  using enum Gift;
  for (const auto& [enchants, time] : {std::pair{GiftList{SKILLET}, 2.5f},
                                       {GiftList{SKILLET, SKILLET}, 1.25f},
                                       {GiftList{SKILLET, SKILLET, SKILLET}, 0.625f}}) {
    ASSERT_TRUE(skillet.Create(1, 0, Make(ItemName::SKILLET, enchants)));
    EXPECT_FALSE(skillet.Create(2, 0, Make(ItemName::SKILLET, enchants)));
    EXPECT_FLOAT_EQ(skillet.CookingTime(), time);
    skillet.RemoveSkillet();
  }
  EXPECT_FALSE(skillet.Create(9, 9, Make(ItemName::SKILLET)));
}

TEST_F(StageLogicTest, WhatHappenedToTheWorldIsKept) {
  const auto files = std::filesystem::temp_directory_path() / ("stage_test" + std::to_string(getpid()));
  const std::filesystem::path before = engine::PrivateFolder();
  std::filesystem::create_directories(files);
  engine::PrivateFolder(files);
  {
    SaveData save;
    Load("00000", {{Enemy::CLAYMORE_LV1_TYPE_WAIT, 4, 0, 0, 7},
                   {Enemy::CLAYMORE_LV1_TYPE_WAIT, 3, 0, 0, 9},
                   {Enemy::CLAYMORE_LV1_TYPE_WAIT, 2, 0, 0, 11},
                   {Enemy::COFFER_TREE_AXE, 1, 0, 0, 12},
                   {Enemy::COFFER_HAMMER, 1, 0, 0, 13}});
    stage.Connect(save);
    stage.RespawnTable.Slay(7, true, false);
    stage.RespawnTable.Slay(9, true, true);
    for (const int id : {11, 12, 13}) stage.RespawnTable.Slay(id, true, false);
    stage.LeaveDropItem({.X = 3, .ItemData = stage.NewItem(ItemName::CLAYMORE, 0, 12)}, 0);
    stage.RespawnTable.RespawnHere(7, 1, 0, 0);
    stage.RespawnTable.FindRow(11)->Respawn(Stage::LOBBY, 1, 2, 0);
    stage.Things.Chest.InsertItem(Make(ItemName::LEAF, {}, 30));
    world.Player.RabbitLinkTrack.Load(save.TrackUsagiLink);
    stage.LeaveDropItem({.X = 2, .Y = 0, .ItemData = Make(ItemName::CLAYMORE, {Gift::USAGI_LINK}, 30)}, 0);
    ASSERT_TRUE(save.Save());
  }
  SaveData save;
  stage::StageLogic later{data, world};
  later.Connect(save);
  EXPECT_EQ(later.RespawnTable.FindRow(7)->StageName(), Stage::FOREST_01);
  EXPECT_EQ(later.RespawnTable.FindRow(7)->X(), 1);
  EXPECT_EQ(later.RespawnTable.FindRow(11)->State(), KillState::INITIAL) << "where it grew, there is no ground now";
  EXPECT_EQ(later.RespawnTable.FindRow(9)->State(), KillState::LOCKED);
  EXPECT_EQ(later.RespawnTable.FindRow(12)->State(), KillState::KILL);
  EXPECT_EQ(later.LeftThings.All().front().ItemData.RespawnID(), 12) << "its treasure still lies there";
  EXPECT_EQ(later.RespawnTable.FindRow(13)->State(), KillState::KILL) << "only leaving a stage fills what is empty";
  EXPECT_EQ(later.Things.Chest.ItemData[1].Soot(), 30) << "behind the meat that a new game finds there";
  world.Player.RabbitLinkTrack.Load(save.TrackUsagiLink);
  later.Load(Stage::FOREST_01);
  later.LeftThings.Return(0, 0);
  EXPECT_TRUE(std::ranges::any_of(later.DropItems, [](const auto& drop) {
    return drop.ItemData.Has(Gift::USAGI_LINK) && drop.Location.X == 2;
  })) << "the linked sword lies where it was left";
  std::filesystem::remove_all(files);
  engine::PrivateFolder(before);
}

}  // namespace
