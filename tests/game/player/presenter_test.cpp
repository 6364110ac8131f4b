#include "../../assets.h"
#include "../../world.h"
#include "engine/learnt_names.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/grid.h"
#include "game/names/enemy.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/input/input.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_logic.h"
#include "game/player/view/player_view.h"
#include "game/sound/sound_root.h"
#include "game/stage/logic/drop.h"

using namespace game;

namespace {

class PresenterTest : public WorldTest {
 protected:
  player::PlayerLogic& player = world.Player;
  player::view::PlayerView& view = world.View;
};

TEST_F(PresenterTest, HisPictureFollowsHisSteps) {
  Load("00000");
  EXPECT_EQ(view.DrawnPlace.ViewX(), 0);
  ASSERT_TRUE(player.StartAction(PlayersAbility::MoveForward));
  Frames(8);
  EXPECT_GT(view.DrawnPlace.ViewX(), 0);
  Frames(90);
  EXPECT_NEAR(view.DrawnPlace.ViewX(), player.Grid.ViewX(), 8);
  ASSERT_TRUE(player.StartAction(PlayersAbility::MoveBack));
  Frames(90);
  EXPECT_EQ(player.Grid.X(), 0);
  EXPECT_NEAR(view.DrawnPlace.ViewX(), 0, 8);
}

/// Of one sound no more than two are heard that are asked for in the same moment.
TEST_F(PresenterTest, EachOfTheStepsWithWhichHeComesIntoTheWoodIsHeard) {
  Load("00000");
  view.PlayerAnimation.RunIn(2.88f, 111);
  for (int step = 1; step <= 4; ++step) {
    Frames(4);
    EXPECT_EQ(shared.Sound.SE.Playing(), 1) << step;
    Frames(26);
  }
}

/// He has just broken a foe's chain, and then leaves the stage where it lies.
TEST_F(PresenterTest, TheChainOfHisWeaponDoesNotGoWithThatOfAFoe) {
  Load("00000");
  player.Debuff.Gather(0, 0, 0, 999);
  player.Debuff.BreakChain();
  view.Clear();
  data.Gifts = RealData().Gifts;
  Wield(ItemName::TREE_STICK, {Gift::ENCHANT_BIND});
  player.Gifts.ChainGift.UpdateChain();
  Frames(240);
  int chains = 0;
  for (const engine::Node* node = screen.World.First(); node; node = node->Next()) {
    const auto* const rope = dynamic_cast<const effect::HangingRope*>(node);
    chains += rope && rope->IsShown();
  }
  EXPECT_EQ(chains, 1);
}

TEST_F(PresenterTest, AStrongerSlideIsNotBrokenOff) {
  Load("00000");
  view.DrawnPlace.SlideX(view.DrawnPlace.STEP, 0.5f, 0, 37);
  view.DrawnPlace.Shake(0.1f, 2);
  view.DrawnPlace.Nudge(0.1f, 4);
  Frames(31);
  EXPECT_EQ(view.DrawnPlace.ViewX(), 37);
  view.DrawnPlace.Nudge(0, 20);
  Frames(1);
  EXPECT_EQ(view.DrawnPlace.ViewX(), player.Grid.ViewX() + 8) << "he stays near the middle of his cell";
}

TEST_F(PresenterTest, WhatLiesOnHisWayIsTakenUp) {
  Load("00000");
  stage.LeaveDropItem({.X = 1, .IsThrownOut = true, .ItemData = stage.NewItem(ItemName::ARROW)}, 0);
  Frames(120);
  EXPECT_FALSE(player.Inventory.Has(ItemName::ARROW));
  player.StartAction(PlayersAbility::MoveForward);
  Frames(60);
  EXPECT_TRUE(player.Inventory.Has(ItemName::ARROW));
  EXPECT_EQ(stage.FindDropItem(1, 0), -1);
}

/// But whoever holds on to catch a blade, or to send back a shot, is right to wait.
TEST_F(PresenterTest, WhoHoldsABlowForTooLongIsToldToLetGo) {
  TakeRealData();
  Load("00000");
  for (const auto& [weapon, told] :
       {std::pair(ItemName::TREE_AXE, true), {ItemName::NINJA_GANTLET, false}, {ItemName::TREE_STICK, false}}) {
    Wield(weapon);
    world.Input.Take(ActionKey::KEY_L_HOLD);
    Frames(60);
    ASSERT_TRUE(player.Action.IsCharging());
    EXPECT_EQ(view.ChargeBar.IsShown(), told);
    world.Input.Take(ActionKey::KEY_L_RELEASE);
    EXPECT_FALSE(view.ChargeBar.IsShown());
    Frames(120);
  }
}

/// Nothing is marked where he stood before a blow that carried him on. The mark is empty while nobody stands there.
TEST_F(PresenterTest, TheReachOfHisNextBlowIsShownAheadOfHim) {
  TakeRealData();
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 6000}});
  Wield(ItemName::JAVELIN);
  player.Grid.Enter(2, 0, 0, false);
  const auto kick = engine::Named<PlayersAbility>("Javelin_RollKick");
  world.Input.Command.StartFlickCombo(kick, kick, 60);
  const auto marks = [this](std::string_view state) {
    Frames(2);
    std::vector<float> places;
    for (const engine::Node* node = screen.World.First(); node; node = node->Next()) {
      const auto* const mark = dynamic_cast<const paper::Effect*>(node);
      if (mark && mark->Playing() == state) places.push_back(mark->X());
    }
    return places;
  };
  const std::vector ahead{ToViewX(3), ToViewX(4)};
  EXPECT_EQ(marks("WAIT"), ahead);
  world.Enemies.All[0].Logic.Grid.Enter(5, 0, 0);
  EXPECT_EQ(marks("SHORT"), ahead) << "the foe has gone";
  player.Grid.Enter(3, 0, 0, false);
  EXPECT_EQ(marks("WAIT"), (std::vector{ToViewX(4), ToViewX(5)}));
  Wield(ItemName::CLAYMORE);
  EXPECT_EQ(marks("SHORT"), std::vector<float>()) << "another weapon has no such blow";
  player.Grid.Enter(3, 0, 0, false);
  world.Input.Take(ActionKey::KEY_L_HOLD);
  const std::vector held{ToViewX(4), ToViewX(5)};
  EXPECT_EQ(marks("SHORT"), held) << "if he let go now, he would not strike";
  Frames(60);
  EXPECT_EQ(marks("WAIT"), held);
  world.Enemies.All[0].Logic.Grid.Enter(6, 0, 0);
  EXPECT_EQ(marks("SHORT"), held) << "the foe has gone";
  world.Input.Take(ActionKey::KEY_L_RELEASE);
  EXPECT_EQ(marks("SHORT"), std::vector<float>());
  Frames(200);
  Wield(ItemName::TREE_STICK);
  world.Input.Take(ActionKey::KEY_L_HOLD);
  Frames(60);
  EXPECT_EQ(marks("WAIT"), std::vector<float>()) << "it may meet an arrow, but nobody stands there";
}

}  // namespace
