#include "../../assets.h"
#include "../../world.h"
#include "engine/learnt_names.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/input/input.h"
#include "game/player/input/play_pad.h"
#include "game/player/logic/action.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/shot.h"

using namespace game;

namespace {

using player::PlayPads;

constexpr engine::Point kLeft{270, 300};  // a place on each pad, in pixels
constexpr engine::Point kRight{810, 300};

/// Fingers on the pads, and a hero with the rabbit's sword.
class HandsTest : public WorldTest {
 protected:
  HandsTest() {
    data.Player = RealData().Player;
    data.PlayersAbility = RealData().PlayersAbility;
    Load("0000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 99999}});
    Wield(ItemName::USAGI_SWORD_BUNNY);
    pads.Arrange({-39, -256, 76, 256}, {39, -256, 76, 256}, false);
    pads.Show();
  }

  void Steps(int count) {
    for (int i = 0; i < count; ++i) {
      screen.Fingers.Report();
      Frames(1);
    }
  }
  void Tap(engine::Point pad) {
    screen.Fingers.Press(0, pad);
    Steps(3);
    screen.Fingers.Release(0, pad);
    Steps(1);
  }
  void FlickUp(float way, int steps) {
    screen.Fingers.Press(0, kLeft);
    Steps(steps);
    screen.Fingers.Release(0, {kLeft.x, kLeft.y + way});
    Steps(1);
  }

  player::Input& hands = world.Input;
  PlayPads pads{screen.Interface};
  player::PlayerLogic& player = world.Player;
};

TEST_F(HandsTest, AThumbWalksStrikesGuardsAndParries) {
  Tap(kRight);
  Steps(40);
  EXPECT_EQ(player.Grid.X(), 1);
  screen.Fingers.Press(0, kRight);  // kept down, he goes on until somebody stands before him
  Steps(60);
  screen.Fingers.Release(0, kRight);
  Steps(1);
  EXPECT_EQ(player.Grid.X(), 2);
  Steps(120);

  const int hp = world.Enemies.All[0].Logic.HP.Current();
  Tap(kRight);
  EXPECT_EQ(player.Action.ChargedAbility(), PlayersAbility::YorisiroBlade_Slush1);
  Steps(15);
  EXPECT_LT(world.Enemies.All[0].Logic.HP.Current(), hp);
  EXPECT_EQ(hands.Command.Click(), PlayersAbility::YorisiroBlade_Slush2);
  Steps(120);
  EXPECT_EQ(hands.Command.Click(), PlayersAbility::YorisiroBlade_Slush1);

  screen.Fingers.Press(0, kLeft);
  Steps(20);
  EXPECT_TRUE(player.Guard.IsGuarding());
  screen.Fingers.Release(0, kLeft);
  Steps(1);
  EXPECT_FALSE(player.Guard.IsGuarding());

  FlickUp(300, 2);
  EXPECT_TRUE(player.FlickParry.IsBusy());
  Steps(60);

  Tap(kLeft);
  EXPECT_TRUE(player.Dodge.IsDodging());
  Steps(40);
  EXPECT_EQ(player.Grid.X(), 1);
}

TEST_F(HandsTest, ATapThatComesALittleEarlyStillCounts) {
  player.Grid.Enter(2, 0, 0, false);
  player.StartAction(PlayersAbility::YorisiroBlade_Slush1);
  while (!player.Action.IsReady()) Steps(1);
  player.StartAction(PlayersAbility::YorisiroBlade_Slush1);
  Steps(14);
  ASSERT_TRUE(player.Action.IsDelaying());
  Tap(kRight);
  EXPECT_TRUE(player.Action.IsDelaying());
  Steps(13);
  EXPECT_TRUE(player.Action.IsCharging() || player.Action.IsAttacking());
}

/// A touch screen tells of a quick flick only once or twice.
TEST_F(HandsTest, AFlickCountsHoweverQuickItIs) {
  for (const int steps : {1, 2, 3}) {
    for (const float way : {300.f, 90.f}) {
      player.Grid.Enter(2, 0, 0, false);
      FlickUp(way, steps);
      EXPECT_EQ(player.FlickParry.IsBusy(), way > 200) << steps;
      EXPECT_EQ(player.Grid.IsMoving(), way < 200) << steps;
      Steps(60);
    }
  }
}

TEST_F(HandsTest, ASecondFingerOnAPadTapsAndNoMore) {
  const engine::Point beside{kLeft.x + 80, kLeft.y + 130};
  screen.Fingers.Press(0, kLeft);
  Steps(20);
  ASSERT_TRUE(player.Guard.IsGuarding());
  for (const int steps : {3, 40}) {
    screen.Fingers.Press(1, beside);
    Steps(1);
    for (int i = 0; i < steps; ++i) {
      screen.Fingers.Move(i % 2, i % 2 ? beside : kLeft);
      Steps(1);
    }
    screen.Fingers.Release(1, beside);
    Steps(1);
    EXPECT_TRUE(player.Guard.IsGuarding()) << "it only brushes the pad";
    EXPECT_FALSE(player.FlickParry.IsBusy());
  }
  screen.Fingers.Release(0, kLeft);
  Steps(30);
  EXPECT_FALSE(player.Guard.IsGuarding());

  player.Grid.Enter(2, 0, 0, false);  // before the foe
  screen.Fingers.Press(0, kRight);
  Steps(2);
  screen.Fingers.Press(1, {kRight.x + 90, kRight.y});
  Steps(2);
  screen.Fingers.Release(0, kRight);
  Steps(20);
  EXPECT_EQ(player.Action.ChargedAbility(), PlayersAbility::YorisiroBlade_Slush1);
  screen.Fingers.Release(1, {kRight.x + 90, kRight.y});
  Steps(1);
  EXPECT_FALSE(player.FlickParry.IsBusy());
}

TEST_F(HandsTest, PadsStayOnTheLowerHalfOfTheScreen) {
  const struct {
    PlayPads::Place asked, given;
  } cases[] = {{{-39, -256, 76, 256}, {-39, -94, 76, 168}},
               {{0, 0, 77, 35}, {0, -28, 76, 36}},
               {{200, -500, 500, 60}, {0, -148, 160, 60}}};
  for (const auto& c : cases) {
    pads.Arrange(c.asked, c.asked, true);
    EXPECT_EQ(pads.LEFT.X(), c.given.X);
    EXPECT_EQ(pads.LEFT.Y(), c.given.Y);
    EXPECT_EQ(pads.LEFT.Width(), c.given.Width);
    EXPECT_EQ(pads.LEFT.Height(), c.given.Height);
    EXPECT_TRUE(pads.IsLeftInFront());
  }
}

TEST_F(HandsTest, AChangeOfTheScreenAloneChangesNothingThatIsKeptOfThePads) {
  pads.Arrange({-30, -120, 60, 50}, {39, -256, 76, 256}, true);
  save::Property_BinaryData before, after;
  pads.Save(before);
  const auto resize = [&](engine::Point size) {
    screen.Resize(size, {0, 0, size.x, size.y});
    screen.BeginStep();
    Steps(1);
  };
  const engine::Point first = screen.Size();
  resize({320, 480});
  EXPECT_EQ(pads.LEFT.Y(), -95);
  EXPECT_EQ(pads.RIGHT.Height(), 110);
  resize({600, 720});
  EXPECT_EQ(pads.RIGHT.X() + pads.RIGHT.Width() / 2, 96) << "of 100: thumbs lie at the sides";
  pads.Save(after);
  EXPECT_EQ(after, before);
  resize(first);
  EXPECT_EQ(pads.LEFT.Y(), -120);
}

TEST_F(HandsTest, WhatHeHasBegunEndsWithHim) {
  const auto isIdle = [this] {
    return player.Action.IsReady() && !player.Guard.IsGuarding() && !player.HeldParry.IsActive();
  };
  constexpr std::pair<ItemName, ActionKey> kBegins[] = {{ItemName::TREE_AXE, ActionKey::KEY_R_CLICK},
                                                        {ItemName::TREE_AXE, ActionKey::KEY_L_HOLD},
                                                        {ItemName::USAGI_SWORD_BUNNY, ActionKey::KEY_L_HOLD},
                                                        {ItemName::CATANA, ActionKey::KEY_L_HOLD}};
  for (const auto& [weapon, key] : kBegins) {
    Wield(weapon);
    player.Grid.Enter(2, 0, 0, false);
    hands.Take(ActionKey::KEY_L_RELEASE);
    hands.Take(key);
    Steps(10);
    ASSERT_FALSE(isIdle());
    player.HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON);
    EXPECT_TRUE(isIdle()) << engine::NameOf(weapon) << " " << engine::NameOf(key);
  }
}

/// Else flicks would do nothing when he gets up, and his next step would end in that blow.
TEST_F(HandsTest, WhoFallsAfterADodgeChoosesNoAnswerToIt) {
  player.Grid.Enter(2, 0, 0, false);
  hands.Take(ActionKey::KEY_L_CLICK);
  player.TakeHit({.Damage = {.DamageValue = 5}});
  ASSERT_TRUE(player.Dodge.HasSucceeded());
  player.HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON);
  hands.Take(ActionKey::FLICK_RIGHT);
  EXPECT_EQ(player.Dodge.CounterAbility(), PlayersAbility::NONE);
}

TEST_F(HandsTest, AShieldIsRaisedInTimeHoweverFarTheFoe) {
  const auto raise = engine::Named<PlayersAbility>("GreatShield_FlickGuard_ON");
  EXPECT_FALSE(game::player::FallsShort(player, data.AbilityOf(raise)));
}

TEST_F(HandsTest, OnlyWhoLivesAndIsNotOnHisWayStrainsHisChain) {
  data.Gifts = RealData().Gifts;
  Wield(ItemName::CLAYMORE, {Gift::ENCHANT_BIND});
  const auto& chain = player.Gifts.ChainGift;
  hands.Take(ActionKey::KEY_L_CLICK);
  EXPECT_EQ(chain.Tension(), 1);
  player.FlowRequests.Stage.Set(Stage::LOBBY);
  hands.Take(ActionKey::KEY_L_CLICK);
  EXPECT_EQ(chain.Tension(), 1);
  player.FlowRequests.Reset();
  player.HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON);
  hands.Take(ActionKey::KEY_L_CLICK);
  EXPECT_EQ(chain.Tension(), 1);
}

}  // namespace
