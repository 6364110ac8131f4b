#include "game/enemy/view/view_root.h"
#include "tests/world.h"

class EnemyShotsTest : public WorldTest {
 protected:
  EnemyShotsTest() { Load("000000000", {{ENUM::Enemy::LONG_SWORD_LV1_TYPE_WAIT, 8, 0, 9999}}); }

  static GameSystem::World2D::PhantomObject::ComponentLogic::Bullet Bullet(ENUM::ShootEffect effect, int range) {
    GameSystem::World2D::PhantomObject::ComponentLogic::Bullet bullet;
    bullet.Effect.ShootEffect = effect;
    bullet.Target = {
        .RangeX = range, .MaxRangeX = range, .LandingX = 8 - range, .TriggerFrame = 10, .LandingFrame = 40};
    bullet.OnHit.AttackElement = ENUM::AttackElement::RANGED;
    return bullet;
  }

  GameSystem::World2D::PhantomObject::Enemy::View::ViewRoot& view{world.Enemy.EnemyList[0].View};
};

TEST_F(EnemyShotsTest, AnArrowPassesItsCellWhenItLandsAndFliesOn) {
  const ENUM::ShootEffect effect = ENUM::ShootEffect::ARC_ARROW;
  ASSERT_TRUE(view.ShootArrow.Animation(Bullet(effect, 4)));
  EXPECT_EQ(view.ShootArrow.FindMoldIndex(effect, 0, 0), 0);
  Frames(59);
  EXPECT_EQ(view.ShootArrow.FindMoldIndex(effect, 0, 0), 0);
  Frames(1);
  EXPECT_EQ(view.ShootArrow.FindMoldIndex(effect, 0, 0), -1);
}

TEST_F(EnemyShotsTest, AHiddenMeteorKeepsItsNumber) {
  const ENUM::ShootEffect effect = ENUM::ShootEffect::BIG_ROCK_METEO;
  EXPECT_FALSE(view.ShootArrow.Animation(Bullet(effect, 1)));
  EXPECT_TRUE(view.ShootArrow.Animation(Bullet(effect, 2)));
  EXPECT_TRUE(view.ShootArrow.Unvisible(effect, 0));
  Frames(57);  // 10 frames late, and 1.6 times the fall of 30
  EXPECT_EQ(view.ShootArrow.FindMoldIndex(effect, 0, 0), 0);
  Frames(1);
  EXPECT_EQ(view.ShootArrow.FindMoldIndex(effect, 0, 0), -1);
}
