#include "cycle_test.h"
#include "game/enemy/behaviour/behaviour.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/items/item_collection.h"
#include "game/player/logic/action.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/ground.h"
#include "game/stage/logic/last_pull_sword.h"
#include "game/stage/logic/left_things.h"
#include "game/stage/logic/spider_thread.h"
#include "game/ui/status/hp.h"
#include "game/ui/windows/last_pull_button.h"
#include "game/ui/windows/void_jump_button.h"
#include "tests/play/fingers.h"
#include "tests/play/sight.h"

using namespace game;

namespace {

using enum FlowState;

constexpr engine::Point kKey{-18, 21};  // where both swords and the thread have theirs

/// The last rooms of the world, and the first one of the next. A hand sets the hero before their keys.
class EndingsTest : public CycleTest {
 protected:
  ItemName Weapon() { return Player().Inventory.InHand().ItemData.ItemName(); }

  /// He has been everywhere, has slain a keeper, has left things behind, and has eaten the rabbit's sword.
  void Travel() {
    const auto left = [this](ItemName name, Gift gift, bool isInSkillet = false, Stage stage = Stage::FOREST_13) {
      return stage::LeftThing{Logic().NewItem(name, 0, 0, {gift}), stage, 9, 7, isInSkillet};
    };
    Logic().LeftThings.Load({left(ItemName::BOSS_FIRE, Gift::SHADOW_BLINK), left(ItemName::SKILLET, Gift::SKILLET),
                             left(ItemName::APPLE, Gift::NONE, true),
                             left(ItemName::USAGI_SWORD_BUNNY, Gift::USAGI_LINK, false, Stage::VOID_02)});
    for (auto& point : Logic().Things.WarpMemory.Data) point.Remembered = true;
    const auto keeper = std::ranges::find(Logic().RespawnTable.Rows, Enemy::BOSS_DARKFOREST_ARCHER,
                                          [](const auto& row) { return row.OriginalEnemyName; });
    keeper->Slay(true, true);
    Player().RabbitLinkTrack.Burn();
  }

  auto& World() { return root->World.Actors; }
  void Pass(float seconds) { session.Steps(engine::Nearest(seconds * 60)); }

  void Hold(engine::Point place, float seconds) {
    session.Press(place);
    Pass(seconds);
    session.Release(place);
    Pass(1 / 30.f);
  }
  void HoldKey(float seconds) { Hold(kKey, seconds); }
  void HoldMonument(float seconds) {
    const auto& monument = Logic().Things.Monument.Location;
    Hold(WorldToInterface({monument.ViewX(), monument.ViewY()}) + engine::Point{0, -19}, seconds);
  }

  /// He stands there, alone and unharmed.
  void Stand(int x, int y) {
    for (auto& slot : World().Enemies.All) slot.Logic.AI.Make(slot.Logic);
    Player().HP.StartInvincible(60);
    Player().Grid.Enter(x, y, Logic().Ground.CellAt(x, y)->FieldIndex, true);
    World().View.DrawnPlace.ViewXY(Player().Grid.ViewX(), Player().Grid.ViewY());
    Pass(1.5f);  // until the camera is there
  }

  void StandBesideLastSword() {
    auto& sword = Logic().Things.LastPullSword;
    Stand(sword.Location.X, sword.Location.Y);
  }
  void StandOnMonument() {
    const auto& monument = Logic().Things.Monument.Location;
    Stand(monument.X, monument.Y);
  }
  /// It has just fallen before him.
  void StandBesideVoidSword() {
    for (const auto& slot : World().Enemies.All) {
      if (slot.Logic.ID() != Enemy::BOSS_VOID_SWORD) continue;
      Stand(slot.Logic.Grid.X() - 1, slot.Logic.Grid.Y());
      root->UI.CarryVoidButton.OnVoidSwordDown();
      return;
    }
    FAIL() << "it is not on this stage";
  }

  void ClimbThread() {
    HoldKey(1.2f);
    for (int step = 1; step < 12; ++step) {
      Pass(1.3f);
      session.Tap(Fingers::kRightPad);
    }
  }
};

TEST_F(EndingsTest, WhoHoldsTheLastSwordToTheEndFallsIntoANewWorld) {
  Start(Stage::BOTTOM_02);
  Travel();
  StandBesideLastSword();
  HoldKey(16.1f);
  EXPECT_FALSE(Player().FlowRequests.IsTransporting()) << "its keeper still lives";

  Logic().Things.LastPullSword.Activate();
  root->UI.LastPullButton.OnStep();
  HoldKey(15.9f);
  EXPECT_FALSE(Player().FlowRequests.IsTransporting()) << "let go too early";

  session.Press(kKey);
  Pass(1);
  EXPECT_TRUE(root->Shared.Sound.BGM.IsPlaying());
  root->UI.LastPullButton.Hide();
  Pass(16);
  EXPECT_FALSE(Player().FlowRequests.IsTransporting()) << "a key that vanishes is let go";
  EXPECT_EQ(root->Shared.Sound.BGM.Track(), EnumBGM::BGM_33_ENDING_PRELUDE);
  session.Release(kKey);

  root->UI.LastPullButton.OnStep();
  HoldKey(16.1f);
  ASSERT_GE(StepsTo(ENDING_LAST_PULL_SWORD), 0);
  Pass(60);
  EXPECT_EQ(root->Flow.State(), ENDING_LAST_PULL_SWORD) << "the end waits for a finger";
  EXPECT_EQ(StageSaved(), Stage::ASH_DRIFT_01) << "who goes to bed now has seen it, too";
  session.Tap({});
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  ExpectNewWorld(1);
  EXPECT_TRUE(std::ranges::none_of(Logic().LeftThings.All(), [](const auto& thing) {
    return thing.ItemData.ItemName() == ItemName::BOSS_FIRE;
  })) << "the keeper lives again";
  EXPECT_EQ(Logic().LeftThings.All().size(), 3u) << "his pan with its apple, and the rabbit's sword";
  EXPECT_EQ(Player().RabbitLinkTrack.Find().FindStageName, Stage::ASH_DRIFT_02) << "the void can't be reached without";
}

TEST_F(EndingsTest, WhoDiesAtTheLastSwordHasLetItGo) {
  Start(Stage::BOTTOM_02);
  Logic().Things.LastPullSword.Activate();
  for (const float held : {5.f, 14.f}) {  // his finger stays, the second time to the end of the song
    StandBesideLastSword();
    session.Press(kKey);
    Pass(held);
    Player().HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON);
    ASSERT_GE(StepsTo(RESPAWN_SELECT), 0);
    session.Release(kKey);
    EXPECT_EQ(root->Shared.Sound.BGM.Track(), EnumBGM::BGM_33_ENDING_PRELUDE);
    Player().FlowRequests.Retry.ChooseHere();
    ASSERT_GE(StepsTo(WAIT_FIELD), 0);
    EXPECT_FALSE(See("Button_LastPullSword", "Face")) << "he has got up elsewhere";
  }
}

TEST_F(EndingsTest, WhoBeginsAStepAsASwordGivesWayPullsItOutWhereItStands) {
  const auto drawnAt = [this] { return World().View.DrawnPlace.ViewX(); };
  Start(Stage::BOTTOM_02);
  Logic().Things.LastPullSword.Activate();
  StandBesideLastSword();
  session.Press(kKey, 1);
  session.Steps(951);  // the step would end just as the sword gives way
  session.Tap(Fingers::kLeftPad);
  Pass(1);
  session.Release(kKey, 1);
  ASSERT_EQ(root->Flow.State(), ENDING_LAST_PULL_SWORD);
  EXPECT_EQ(drawnAt(), Logic().Things.LastPullSword.Location.ViewX() + 13);

  Start(Stage::INTRODUCTION);
  SkipOpening();
  const auto& first = Logic().Things.AshSwordGate.Location;
  Stand(first.X, first.Y);
  session.Press(See("Button_Injection", "Face").value(), 1);
  Pass(11);
  session.Tap(Fingers::kLeftPad);
  session.Release({}, 1);
  Pass(1);
  ASSERT_EQ(root->Flow.State(), TRANS_INTRO);
  EXPECT_EQ(drawnAt(), first.ViewX());
}

TEST_F(EndingsTest, TheLastSwordWaitsForWhoeverHasFelledItsKeeper) {
  Start(Stage::BOTTOM_02);
  Player().HP.StartInvincible(60);
  const auto keeper =
      std::ranges::find(World().Enemies.All, Enemy::BOSS_SHELL_FLAME, [](const auto& slot) { return slot.Logic.ID(); });
  ASSERT_NE(keeper, World().Enemies.All.end());
  keeper->Logic.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
  ASSERT_EQ(keeper->Logic.HP.Current(), 0);
  Pass(4);  // it does not stand yet
  ASSERT_FALSE(Logic().Things.LastPullSword.IsActive());
  root->Shared.SaveData.Save();
  Restart();
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  StandBesideLastSword();
  HoldKey(16.1f);
  EXPECT_GE(StepsTo(ENDING_LAST_PULL_SWORD), 0);
}

TEST_F(EndingsTest, WhoStrikesTheVoidSwordDownWearsItsMaskInANewWorld) {
  Start(Stage::VOID_02);
  Player().Inventory.InHand().ItemData.Load(ItemName::USAGI_SWORD_BUNNY, 100, 0, 0, 0, {}, {Gift::USAGI_LINK},
                                            Player().Data);
  Player().FollowWeapon();
  Player().ItemCollection.OnGainItem(ItemName::USAGI_SWORD_BUNNY, Gift::VOID_MASK);  // by which a veteran is known
  StandBesideVoidSword();
  root->UI.HP.Visible(false);  // as in the duel, whose own gauge lies there
  session.Tap(Fingers::kRightPad);
  for (int step = 0; step < 60 && !Player().Action.IsAttacking(); ++step) session.Steps(1);
  Player().FlowRequests.Ending.KillVoidSword = true;
  ASSERT_GE(StepsTo(ENDING_KILL_VOID_SWORD), 0);
  Pass(0.1f);
  EXPECT_TRUE(Player().Action.IsReady()) << "a blow that goes on is seen instead of his walk";
  EXPECT_FALSE(See("HP", engine::Point{}));
  Pass(1);
  EXPECT_FALSE(session.Screen.Interface.First()->Visible()) << "there is nothing left to do";
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  EXPECT_TRUE(session.Screen.Interface.First()->Visible());
  ExpectNewWorld(0);
  EXPECT_TRUE(Player().Inventory.InHand().ItemData.Has(Gift::VOID_MASK));
}

TEST_F(EndingsTest, WhoWarpsOntoTheLastMonumentCanLeapFromItAtOnce) {
  Start(Stage::LOBBY);
  Player().RabbitLinkTrack.Burn();
  Player().Warp.Start(Stage::BOTTOM_02);
  ASSERT_GE(StepsTo(WARP), 0);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  ASSERT_TRUE(Logic().Things.Monument.Location.IsAt(Player()));
  HoldMonument(2);
  EXPECT_TRUE(Player().FlowRequests.IsTransporting());
}

TEST_F(EndingsTest, WhoCarriesTheVoidSwordUpTheThreadIsSeenNoMore) {
  Start(Stage::ASH_DRIFT_02);
  StandOnMonument();
  HoldMonument(2);
  EXPECT_FALSE(Player().FlowRequests.IsTransporting()) << "the rabbit holds him";
  Player().RabbitLinkTrack.Burn();
  root->UI.VoidJumpButton.OnEat();
  HoldMonument(1.8f);
  EXPECT_FALSE(Player().FlowRequests.IsTransporting());
  HoldMonument(2);
  ASSERT_GE(StepsTo(TRANS_AREA), 0);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  ASSERT_EQ(StageNow(), Stage::VOID_01);

  Player().FlowRequests.Stage.Set(Stage::VOID_02);
  ASSERT_GE(StepsTo(TRANS_AREA), 0);
  ASSERT_GE(StepsTo(WAIT_FIELD), 0);
  StandBesideVoidSword();
  HoldKey(1.8f);
  EXPECT_NE(Weapon(), ItemName::CARRY_SWORD);
  session.Press(kKey, 1);
  session.Tap(Fingers::kLeftPad);
  Pass(2);
  session.Release(kKey, 1);
  Pass(0.1f);
  EXPECT_NE(Weapon(), ItemName::CARRY_SWORD) << "he has stepped back meanwhile";
  EXPECT_EQ(World().View.DrawnPlace.ViewX(), Player().Grid.ViewX());
  StandBesideVoidSword();
  HoldKey(2);
  ASSERT_EQ(Weapon(), ItemName::CARRY_SWORD);

  const auto& thread = root->World.Stage.Logic.Things.SpiderThread;
  Stand(thread.kX, thread.kY);
  session.Press(kKey, 1);
  Pass(1.2f);
  session.Tap(Fingers::kLeftPad);
  session.Release(kKey, 1);
  Pass(1);
  EXPECT_FALSE(thread.OnRope()) << "he steps back";
  Stand(thread.kX, thread.kY);
  HoldKey(1.2f);
  EXPECT_TRUE(thread.OnRope());
  Hold(See("Button_Bag", "Face").value(), 1.3f);
  EXPECT_FALSE(Player().Inventory.IsOpen()) << "he has no hand free";
  session.Tap(Fingers::kLeftPad);
  Pass(0.1f);
  EXPECT_FALSE(thread.OnRope()) << "a step down, and he stands again";
  ClimbThread();
  ASSERT_GE(StepsTo(ENDING_BREAK_VOID_SWORD), 0);
  Pass(60);
  EXPECT_EQ(root->Flow.State(), ENDING_BREAK_VOID_SWORD) << "this ending never ends";
  EXPECT_EQ(StageSaved(), Stage::VOID_02);
  const auto last = session.Picture().pixels;
  session.Screen.PressBack();
  Pass(0.1f);
  EXPECT_TRUE(session.Picture().pixels != last) << "the way out of the game is seen";
}

}  // namespace
