#include "engine/learnt_names.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/action.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/small_states.h"
#include "game/enemy/threat.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/hit_effect.h"
#include "game/paper/effect_book.h"
#include "game/paper/figure.h"
#include "game/paper/kit.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/hp.h"
#include "tests/assets.h"
#include "tests/world.h"

using namespace game;

namespace {

class EnemySlotTest : public WorldTest {
 protected:
  void Kill() { enemy.HP.Hurt(999, HPCause::DAMAGE_DIRECT); }
  bool Summon(int x = 3) { return world.Enemies.Summon(Enemy::LONG_SWORD_LV1_TYPE_WAIT, x, 0, 0.5f, 6000); }
  int Soot() { return playerBag.InHand().ItemData.Soot(); }
  bool Shows(std::string_view sign) {
    const engine::Node& body = world.Enemies.All[0].View.DrawnPlace.Place();
    for (const engine::Node* node = body.First(); node; node = node->Next()) {
      const auto* const effect = dynamic_cast<const paper::Effect*>(node);
      if (effect && &effect->Plan() == &kit.Effects()[sign]) return effect->IsPlaying();
    }
    throw std::runtime_error("no sign");
  }

  enemy::EnemyLogic& enemy = world.Enemies.All[0].Logic;
};

TEST_F(EnemySlotTest, WhoDiesTwiceInASecondIsPaidTwice) {
  data.Enemy[0].DROP_COUNT_SOOT = 3;
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 6000}});
  Kill();
  Frames(3);
  EXPECT_EQ(Soot(), 0);
  ASSERT_TRUE(Summon());  // into the same place, while the first one is still falling
  EXPECT_EQ(Soot(), 3);
  EXPECT_EQ(enemy.HP.Current(), 22);
  Frames(30);
  EXPECT_EQ(enemy.HP.Current(), 22);
  EXPECT_EQ(Soot(), 3);
  Kill();
  Frames(30);
  EXPECT_EQ(Soot(), 6);
}

TEST_F(EnemySlotTest, WhoDiesInAStepIsNotSeenAgain) {
  TakeRealData();
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 6000}});
  const engine::Node& figure = *world.Enemies.All[0].View.DrawnPlace.Place().First();
  ASSERT_TRUE(figure.Visible());
  enemy.Grid.StepBackward(60);
  enemy.HP.Hurt(999, HPCause::DAMAGE_DOT_POISON);
  Frames(90);
  EXPECT_FALSE(figure.Visible());
}

/// Else he would hold his blade over his head all that time, as if he struck at once.
TEST_F(EnemySlotTest, WhoFallsAsleepAsHeWindsUpKneelsAndGetsUpAgain) {
  TakeRealData();
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 6000}});
  const auto& figure = dynamic_cast<const paper::Figure&>(*world.Enemies.All[0].View.DrawnPlace.Place().First());
  const auto heightOfHilt = [&figure] { return figure.Blade(paper::Slot::weapon).second.y; };
  const float usual = heightOfHilt();
  enemy.StartAction(EnemysAbility::LONG_SWORD_FALL_SLASH);
  Frames(20);
  EXPECT_GT(heightOfHilt(), usual + 5);
  enemy.TakeHit({.Damage = {.DamageValue = 1}, .Debuff = {.SleepStore = 9999}});
  Frames(60);
  EXPECT_LT(heightOfHilt(), usual - 5);
  while (enemy.Debuff.Sleep.IsActive()) Frames(1);
  Frames(60);
  EXPECT_NEAR(heightOfHilt(), usual, 2);
}

TEST_F(EnemySlotTest, WhoLiesThereStaysDownAsleepAndAwake) {
  TakeRealData();
  Load("0000000000", {{engine::Named<Enemy>("HUNTER_BOW_LV2_TYPE_HIDE"), 8, 0, 6000}});  // under leaves, and asleep
  auto& view = world.Enemies.All[0].View;
  const auto& figure = dynamic_cast<const paper::Figure&>(*view.DrawnPlace.Place().First());
  const auto heightOfHead = [&figure] { return figure.Blade(paper::Slot::head).second.y; };
  const auto staysDown = [&](const Bullet& blow) {
    const float height = heightOfHead();
    enemy.TakeHit(blow);
    Frames(120);
    EXPECT_NEAR(heightOfHead(), height, 1);
  };
  Frames(60);
  staysDown({.Damage = {.DamageValue = 1}});
  view.EnemyAnimation.PlayPose("DEAD", 9);
  Frames(60);
  staysDown({.Damage = {.DamageValue = 1}, .Debuff = {.SleepStore = 9999}});
  staysDown({.Damage = {.DamageValue = 1}});
}

TEST_F(EnemySlotTest, TheNextOneInheritsNothing) {
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 1, 0, 6000}});
  enemy.StartAction(EnemysAbility::LONG_SWORD_FALL_SLASH);
  Frames(26);
  ASSERT_TRUE(enemy.Action.IsAttacking());
  enemy.Debuff.Sleep.SleepUntilMet();
  enemy.BladeWalk.Start(9);
  enemy.Stun.Start(9);
  enemy.BeginStagger(StaggerKind::GUARD_BREAK, 9);
  world.Enemies.RemoveAll();
  EXPECT_EQ(enemy.ID(), Enemy::NONE);
  ASSERT_TRUE(Summon(1));
  EXPECT_TRUE(enemy.CanCharge());
  Frames(30);
  EXPECT_EQ(playerHP.Current(), playerHP.Max());
}

TEST_F(EnemySlotTest, NobodyHasToAnswerTheBlowOfWhoIsGone) {
  Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 1, 0, 6000}});
  enemy.StartAction(EnemysAbility::LONG_SWORD_FALL_SLASH);
  Frames(26);
  ASSERT_TRUE(Shows("Moment"));
  world.Enemies.RemoveAll();
  ASSERT_TRUE(Summon(1));
  Frames(1);
  EXPECT_FALSE(Shows("Moment"));
}

/// Who was there before was in the middle of a step, a slide or a shot.
TEST_F(EnemySlotTest, TheNextOneIsDrawnWhereItStands) {
  auto& view = world.Enemies.All[0].View;
  for (const bool sameStage : {true, false}) {
    Load("00000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 6, 0, 6000}});
    enemy.Grid.StepForward(60);
    view.ShootArrow.Play(
        {.Target = {.RangeX = 2, .LandingFrame = 90}, .Effect = {.ShootEffect = ShootEffect::BIG_MAGRO_METEO}});
    Frames(5);
    ASSERT_NE(view.DrawnPlace.ViewX(), enemy.Grid.ViewX());
    if (sameStage) {
      enemy.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
      ASSERT_TRUE(world.Enemies.Summon(Enemy::BARRICADE_TREE, 2, 0, 1, 0));
    } else {
      world.Enemies.RemoveAll();
      Frames(60);
      EXPECT_EQ(enemy.Grid.X(), -1) << "nobody steps any more";
      Load("00000000", {{Enemy::BARRICADE_TREE, 2, 0, 6000}});
    }
    EXPECT_EQ(view.ShootArrow.FindIndex(ShootEffect::BIG_MAGRO_METEO, 0, 0), -1);
    Frames(90);
    EXPECT_EQ(view.DrawnPlace.ViewX(), enemy.Grid.ViewX());
    EXPECT_EQ(enemy.Grid.X(), 2);
  }
}

TEST_F(EnemySlotTest, StoneAsksForAHammerWhoeverStrikesItInVain) {
  TakeRealData();
  const auto asks = [this] {
    Frames(2);
    return Shows("RightTool");
  };
  const auto strike = [this](AttackElement with) {
    enemy.TakeHit({.Damage = {.DamageValue = 9}, .OnHit = {.AttackElement = with}});
  };
  Load("0000", {{Enemy::BARRICADE_STONE_DOOR, 1, 0, 6000}});
  EXPECT_FALSE(asks());
  strike(AttackElement::SMASH);
  EXPECT_FALSE(asks());
  strike(AttackElement::SLASH);
  EXPECT_TRUE(asks());
  Load("0000", {{Enemy::BARRICADE_TREE, 1, 0, 6000}});
  EXPECT_FALSE(asks()) << "the next one in its place";
  Load("0000", {{Enemy::BARRICADE_ROCK_DEFAULT, 1, 0, 6000}});
  strike(AttackElement::SLASH);
  EXPECT_FALSE(asks()) << "any blade breaks it in time";
  strike(AttackElement::RANGED);
  EXPECT_TRUE(asks()) << "but no arrow does";
}

TEST_F(EnemySlotTest, WithoutGroundThePlaceStaysEmpty) {
  Load("000");
  EXPECT_FALSE(Summon(5));
  EXPECT_EQ(enemy.ID(), Enemy::NONE);
  EXPECT_EQ(enemy.HP.Current(), 0);
  EXPECT_TRUE(Summon(2));
}

TEST_F(EnemySlotTest, AKeepersPlaceIsNotGivenAwayUntilTheStageIsLeft) {
  data.Enemy.push_back({.ENEMY_ID = Enemy::BOSS_VALLEY_MIMIKIRIMARU, .HP = 10, .KEEPS_PLACE = true});
  Load("00000", {{Enemy::BOSS_VALLEY_MIMIKIRIMARU, 3, 0, 6000}});
  Kill();
  Frames(30);
  ASSERT_TRUE(Summon());
  EXPECT_EQ(enemy.ID(), Enemy::BOSS_VALLEY_MIMIKIRIMARU);
  world.Enemies.RemoveAll();
  ASSERT_TRUE(Summon());
  EXPECT_EQ(enemy.ID(), Enemy::LONG_SWORD_LV1_TYPE_WAIT);
}

/// The player dies, and all begins anew.
TEST_F(EnemySlotTest, WhoHasFallenToAnotherFieldIsBackOnHisOwn) {
  Load("00000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, 6000}});
  const int home = enemy.Grid.FieldIndex();
  enemy.Grid.Enter(1, 4, home + 1);
  world.Enemies.RetryAll();
  EXPECT_EQ(enemy.Grid.X(), 3);
  EXPECT_EQ(enemy.Grid.FieldIndex(), home);
}

TEST_F(EnemySlotTest, AFoeIsNearWithinSoManyColumnsAndOnLessRows) {
  const struct {
    Enemy Name;
    int X, Y;
    bool IsNear;
  } kCases[] = {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 3, 0, true},
                {Enemy::LONG_SWORD_LV1_TYPE_WAIT, 4, 0, false},
                {Enemy::LONG_SWORD_LV1_TYPE_WAIT, 1, 2, true},
                {Enemy::LONG_SWORD_LV1_TYPE_WAIT, 1, 3, false},
                {Enemy::BARRICADE_TREE, 1, 0, false}};
  for (const auto& [name, x, y, isNear] : kCases) {
    Load("00000\n\n 1\n 1", {{name, x, y, 6000}});
    EXPECT_EQ(game::enemy::IsFoeWithin(world.Enemies, 3), isNear) << x << "," << y;
  }
}

}  // namespace
