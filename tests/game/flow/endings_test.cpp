#include "last_steps.h"
#include "tests/game/game_test.h"
#include "tests/play/sight.h"

namespace {

using enum ENUM::Schedule;
using ENUM::Enchant;
using ENUM::ItemName;
using ENUM::Stage;

/// The last rooms of the world, and the first one of the next.
class EndingsTest : public GameTest {
 protected:
  void Begin(Stage stage) {
    Start(stage);
    steps.emplace(session, *root);
  }

  ItemName Weapon() { return Player().Inventory.ItemBox_MAIN().ItemData.ItemName(); }

  /// He has been everywhere, has slain a keeper, and has eaten the rabbit's sword.
  void Travel() {
    for (auto& point : Logic().StageObject.WarpMemory.Data) point.Memoried = true;
    ASSERT_TRUE(Logic().RespawnTable.SetSlayAndDrop(244, false, false));
    Player().TrackUsagiLink.SetRemoveThisWorld();
  }

  void ExpectNewWorld(int completed) {
    EXPECT_EQ(StageNow(), Stage::ASH_DRIFT_01);
    EXPECT_TRUE(Logic().Primary.StartPoint.Location.OnStand(Player()));
    EXPECT_FALSE(Player().Transport.IsTransporting());
    root.reset();
    root = std::make_unique<GameSystem::ComponentRoot>(RealData());
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_EQ(StageNow(), Stage::ASH_DRIFT_01);
    EXPECT_EQ(Logic().Primary.Infomation.ComplatedGameCount, completed);
    EXPECT_EQ(Logic().StageObject.WarpMemory.ToCountMemoried(), 1);
    EXPECT_FALSE(Player().TrackUsagiLink.RemovedThisWorld()) << "the rabbit waits in the new world, too";
    using GameSystem::World2D::Stage::Logic::RespawnTable::KillState;
    for (const auto& row : Logic().RespawnTable.TableList)
      EXPECT_EQ(row.State(), KillState::INITIAL) << row.RespawnID();
  }

  std::optional<LastSteps> steps;
};

TEST_F(EndingsTest, WhoHoldsTheLastSwordToTheEndFallsIntoANewWorld) {
  Begin(Stage::BOTTOM_02);
  Travel();
  steps->StandBesideLastSword();
  steps->HoldKey(16.1f);
  EXPECT_FALSE(Player().Transport.IsTransporting()) << "its keeper still lives";

  Logic().StageObject.LastPullSword.SetActivate();
  root->UI.Button_LastPullSword.SetSync_UpdatePlayerGrid();
  steps->HoldKey(15.9f);
  EXPECT_FALSE(Player().Transport.IsTransporting()) << "let go too early";

  session.Press({-18, 20});
  steps->Pass(1);
  EXPECT_TRUE(root->Singleton.Sound.BGM.IsPlaying());
  root->UI.Button_LastPullSword.SetUnvisible();
  steps->Pass(16);
  EXPECT_FALSE(Player().Transport.IsTransporting()) << "a key that vanishes is let go";
  EXPECT_FALSE(root->Singleton.Sound.BGM.IsPlaying());
  session.Release({-18, 20});

  root->UI.Button_LastPullSword.SetSync_UpdatePlayerGrid();
  steps->HoldKey(16.1f);
  ASSERT_TRUE(steps->PassTo(ENDING_LAST_PULL_SWORD));
  steps->Pass(60);
  EXPECT_EQ(StageNow(), Stage::BOTTOM_02) << "the end waits for a finger";
  session.Tap({});
  ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
  ExpectNewWorld(1);
}

TEST_F(EndingsTest, WhoStrikesTheVoidSwordDownWearsItsMaskInANewWorld) {
  Begin(Stage::VOID_02);
  Player().Inventory.ItemBox_MAIN().ItemData.Load(ItemName::USAGI_SWORD_BUNNY, 100, 0, 0, 0, {}, {Enchant::USAGI_LINK},
                                                  Player().Data);
  Player().SetLoad_ForUpdateMainEquip();
  steps->StandBesideVoidSword();
  Player().Transport.Ending.KillVoidSword = true;
  ASSERT_TRUE(steps->PassTo(ENDING_KILL_VOID_SWORD));
  ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
  ExpectNewWorld(0);
  EXPECT_TRUE(Player().Inventory.ItemBox_MAIN().ItemData.ToHas(Enchant::VOID_MASK));
}

TEST_F(EndingsTest, WhoCarriesTheVoidSwordUpTheThreadIsSeenNoMore) {
  Begin(Stage::ASH_DRIFT_02);
  steps->StandOnMonument();
  steps->HoldMonument(2);
  EXPECT_FALSE(Player().Transport.IsTransporting()) << "the rabbit holds him";
  Player().TrackUsagiLink.SetRemoveThisWorld();
  root->UI.Button_VoidJump.SetSync_AteFood();
  steps->HoldMonument(1.8f);
  EXPECT_FALSE(Player().Transport.IsTransporting());
  steps->HoldMonument(2);
  ASSERT_TRUE(steps->PassTo(TRANS_AREA));
  ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
  ASSERT_EQ(StageNow(), Stage::VOID_01);

  Player().Transport.Stage.Set(Stage::VOID_02, -1, -1, 2, 0, 0);
  ASSERT_TRUE(steps->PassTo(TRANS_AREA));
  ASSERT_TRUE(steps->PassTo(WAIT_FIELD));
  steps->StandBesideVoidSword();
  steps->HoldKey(1.8f);
  EXPECT_NE(Weapon(), ItemName::CARRY_SWORD);
  session.Press({-18, 20}, 1);
  session.Tap({-39, -70});
  steps->Pass(2);
  session.Release({-18, 20}, 1);
  steps->Pass(0.1f);
  EXPECT_NE(Weapon(), ItemName::CARRY_SWORD) << "he has stepped back meanwhile";
  steps->StandBesideVoidSword();
  steps->HoldKey(2);
  ASSERT_EQ(Weapon(), ItemName::CARRY_SWORD);

  auto& thread = root->UI.Button_KumonoIto;
  steps->StandUnderThread();
  steps->HoldKey(1.2f);
  EXPECT_TRUE(thread.OnRope());
  steps->Hold(See("Button_Bag", "Face").value(), 1.3f);
  EXPECT_FALSE(Player().Inventory.States_IsOpen()) << "he has no hand free";
  session.Tap({-39, -125});
  steps->Pass(0.1f);
  EXPECT_FALSE(thread.OnRope()) << "a step down, and he stands again";
  steps->ClimbThread();
  ASSERT_TRUE(steps->PassTo(ENDING_BREAK_VOID_SWORD));
  steps->Pass(60);
  EXPECT_EQ(root->Flow.GetSchedule(), ENDING_BREAK_VOID_SWORD) << "this ending never ends";
  EXPECT_EQ(StageSaved(), Stage::VOID_02);
  const auto last = session.Picture().pixels;
  session.Screen.PressBack();
  steps->Pass(0.1f);
  EXPECT_TRUE(session.Picture().pixels != last) << "the way out of the game is seen";
}

}  // namespace
