#include "../../world.h"

namespace {

using ENUM::ItemName;
using ENUM::PlayersAbility;

class PresenterTest : public WorldTest {
 protected:
  GameSystem::World2D::PhantomObject::Player::Model::PlayerModel& player = world.Player;
  GameSystem::World2D::PhantomObject::Player::View::PlayerView& view = world.View;
};

TEST_F(PresenterTest, HisPictureFollowsHisSteps) {
  Load("00000");
  EXPECT_EQ(view.Tween.ViewX(), 0);
  ASSERT_TRUE(player.SetAction(PlayersAbility::MoveForward));
  Frames(8);
  EXPECT_GT(view.Tween.ViewX(), 0);
  Frames(90);
  EXPECT_NEAR(view.Tween.ViewX(), player.Grid.ViewX(), 8);
  ASSERT_TRUE(player.SetAction(PlayersAbility::MoveBack));
  Frames(90);
  EXPECT_EQ(player.Grid.X(), 0);
  EXPECT_NEAR(view.Tween.ViewX(), 0, 8);
}

TEST_F(PresenterTest, AStrongerSlideIsNotBrokenOff) {
  Load("00000");
  view.Tween.AnimationX(99, 0.5f, 0, 37);
  view.Tween.Shake(0.1f, 2);
  view.Tween.Animation_BlurInLocalGrid(0.1f, 4);
  Frames(31);
  EXPECT_EQ(view.Tween.ViewX(), 37);
  view.Tween.Animation_BlurInLocalGrid(0, 20);
  Frames(1);
  EXPECT_EQ(view.Tween.ViewX(), player.Grid.ViewX() + 8);
}

TEST_F(PresenterTest, WhatLiesOnHisWayIsTakenUp) {
  Load("00000");
  ASSERT_TRUE(stage.SetDropItem_DEBUG(1, 0, 0, ItemName::ARROW, 1, 0, {}));
  Frames(120);
  EXPECT_FALSE(player.Inventory.ItemBox_Has(ItemName::ARROW));
  player.SetAction(PlayersAbility::MoveForward);
  Frames(60);
  EXPECT_TRUE(player.Inventory.ItemBox_Has(ItemName::ARROW));
  EXPECT_EQ(stage.FindDropItemIndex_WidthinRange(1, 0, 0, 0, 0, 0), -1);
}

}  // namespace
