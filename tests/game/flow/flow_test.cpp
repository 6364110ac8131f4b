#include "game/flow/stage_change.h"
#include "tests/game/game_test.h"

namespace {

using enum ENUM::Schedule;
using ENUM::Stage;

using FlowTest = GameTest;

TEST_F(FlowTest, ASavedGameGoesOnWhereItWas) {
  Start(Stage::FOREST_02);
  EXPECT_EQ(StageNow(), Stage::FOREST_02);
  EXPECT_TRUE(Logic().Primary.StartPoint.Location.OnStand(Player()));
  EXPECT_FALSE(Player().Grid.Freeze.IsFreeze());
  const std::string& name = Player().Data.GetTextTag(ENUM::TextID::STAGE_NAME_ASH_DRIFT);
  EXPECT_EQ(Logic().StageObject.WarpMemory.ToData(Stage::ASH_DRIFT_02)->Text, name) << "in the player's language";
}

TEST_F(FlowTest, TheStateChangesOnceAFrame) {
  Start(Stage::FOREST_02);
  engine::TakeLog();
  root->Flow.SetSchedule(WAIT_FIELD);
  root->Flow.SetSchedule(PLAYER_DEAD);
  root->Flow.SetSchedule(WARP);
  EXPECT_EQ(root->Flow.GetSchedule(), PLAYER_DEAD);
  EXPECT_EQ(engine::TakeLog(), "warning: EqualEnum : WAIT_FIELD\nwarning: DoneUpdate!\n");
}

TEST_F(FlowTest, ADoorLeadsToTheNextStageWhichIsSaved) {
  Start(Stage::FOREST_02);
  const auto& door = Logic().Primary.EndPointA;
  const Stage next = door.NextStage;
  const int x = door.NextTargetX;
  Player().Transport.Stage.Set(next, x, door.NextTargetY, 2, 0, 0);
  EXPECT_GE(StepsThrough(TRANS_AREA), 31);  // a leap over the joint, and some steps
  EXPECT_EQ(StageNow(), next);
  EXPECT_EQ(StageSaved(), next);
  EXPECT_EQ(Player().Grid.X(), x);
  EXPECT_FALSE(Player().HP.Inbincible_Active());
  EXPECT_FALSE(Player().Transport.IsTransporting());
}

TEST_F(FlowTest, TheNestHasItsOwnBackdropWhichComesToRest) {
  Start(Stage::LOBBY);
  const engine::Node* const nest = session.Screen.Backdrop.First();
  Player().Transport.Stage.Set(Stage::ASH_DRIFT_05, -1, -1, 2, 0, 0);
  ASSERT_GE(StepsThrough(TRANS_AREA), 0);
  session.Steps(120);
  EXPECT_NE(session.Screen.Backdrop.First(), nest);
  EXPECT_EQ(session.Screen.Backdrop.First()->Y(), 0);
}

/// An advert may lie between two stages.
TEST_F(FlowTest, NothingOfAStageComesAlong) {
  Start(Stage::FOREST_02);
  auto& rows = Logic().RespawnTable.TableList;
  const auto row = std::ranges::find_if(rows, [](const auto& one) { return one.StageName() == Stage::FOREST_02; });
  ASSERT_NE(row, rows.end());
  row->SetSlayAndDrop(true, false);
  ASSERT_TRUE(row->SetRespawn(Stage::FOREST_02, Stage::FOREST_02, row->OriginalX, row->OriginalY, 0.2f));
  auto& foes = root->World2D.PhantomObject.Enemy.EnemyList;
  foes[0].Logic.OverwriteLockID = true;  // as that of a keeper
  Facilitator::Sequence flow(*root, WAIT_FIELD, nullptr);
  Facilitator::LeaveStage(flow, {});
  session.Steps(30);
  for (const auto& slot : foes) EXPECT_EQ(slot.Logic.HP.Current(), 0);
  EXPECT_FALSE(foes[0].Logic.OverwriteLockID);
}

TEST_F(FlowTest, AThumbLeadsHimOn) {
  Start(Stage::ASH_DRIFT_02);
  const int x = Player().Grid.X();
  session.Tap({39, -70});
  session.Steps(60);
  EXPECT_EQ(Player().Grid.X(), x + 1);
  EXPECT_NEAR(root->World2D.PhantomObject.View.Tween.ViewX(), Player().Grid.ViewX(), 8);
}

TEST_F(FlowTest, ADoorToTheLoadedStageBlocksNobody) {
  Start(Stage::FOREST_02);
  Player().Transport.Stage.Set(Stage::FOREST_02, -1, -1, 2, 0, 0);
  session.Steps(10);
  EXPECT_EQ(root->Flow.GetSchedule(), WAIT_FIELD);
  EXPECT_FALSE(Player().Transport.IsTransporting());
}

TEST_F(FlowTest, AJointLeadsToTheNextFieldInItsTime) {
  Start(Stage::FOREST_04);
  const auto ground = std::ranges::find_if(Logic().Field, [](const auto& cell) { return cell.Exist_JointRight(); });
  ASSERT_NE(ground, Logic().Field.end());
  Player().Grid.SetEnter(ground->X, ground->Y, ground->FieldIndex, false);
  Player().Transport.Field.Set(ground->JointRightX, ground->JointRightY, true, false, false);
  EXPECT_GE(StepsThrough(FIELD_JOINT), 10);
  EXPECT_EQ(Player().Grid.X(), ground->JointRightX);
  EXPECT_EQ(Player().Grid.Y(), ground->JointRightY);
}

/// Else he would strain against a post in the stage that he has left.
TEST_F(FlowTest, WhoIsChainedStandsByHisPostInTheNestToo) {
  Start(Stage::ASH_DRIFT_05);
  auto& weapon = Player().Inventory.ItemBox_MAIN().ItemData;
  weapon.Load(ENUM::ItemName::CLAYMORE, 100, 0, 0, 0, {}, {ENUM::Enchant::ENCHANT_BIND}, Player().Data);
  Player().SetLoad_ForUpdateMainEquip();
  Player().Transport.Stage.Set(Stage::LOBBY, -1, -1, 2, 0, 0);
  ASSERT_GE(StepsThrough(FIRST_TIME_LOBBY_IN), 0);
  const auto& bind = Player().EnchantVariantStates.EnchantBind;
  EXPECT_TRUE(bind.CreatedViewRope());
  EXPECT_EQ(bind.X(), Player().Grid.X());
}

TEST_F(FlowTest, AWarpEndsOnAMonument) {
  Start(Stage::FOREST_02);
  Player().Warp.SetExcute(Stage::FOREST_02, Stage::LOBBY);
  ASSERT_GE(StepsThrough(WARP), 0);
  EXPECT_EQ(StageSaved(), Stage::LOBBY);
  EXPECT_TRUE(Logic().StageObject.Monument.Location.OnStand(Player()));
}

TEST_F(FlowTest, WhoDiesChoosesAndComesBackWithAllHisStrength) {
  Start(Stage::FOREST_02);
  for (const bool recall : {false, true}) {
    Player().HP.SetInbincible_StopTimer();
    Player().HP.SetDamage(9999, ENUM::HP_UpdateFactor::DAMAGE_DIRECT, 1, -1, false);
    ASSERT_GE(StepsTo(RESPAWN_SELECT), 0);
    session.Steps(60);
    ASSERT_EQ(root->Flow.GetSchedule(), RESPAWN_SELECT) << "he has time to choose";
    recall ? Player().Transport.Retry.Activate_Lobby() : Player().Transport.Retry.Activate_ToThis();
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_EQ(Player().HP.HP_Current(), Player().HP.HP_MAX());
    EXPECT_EQ(StageNow(), recall ? Stage::LOBBY : Stage::FOREST_02);
  }
}

/// Out of the wood he falls into the drift, and holds a rabbit.
TEST_F(FlowTest, TheFirstFallTurnsTheSwordIntoARabbit) {
  Start(Stage::INTRODUCTION);
  root->Flow.SetSchedule(FIRST_TIME_INTRO_IN);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  Player().Transport.Stage.Set(Stage::ASH_DRIFT_01, -1, -1, 2, 0, 0);
  ASSERT_GE(StepsThrough(TRANS_INTRO), 0);
  EXPECT_EQ(StageSaved(), Stage::ASH_DRIFT_01);
  EXPECT_EQ(Player().Inventory.ItemBox_MAIN().ItemData.ItemName(), ENUM::ItemName::USAGI_SWORD_BUNNY);
}

}  // namespace
