#include "game/enemy/logic/hit.h"
#include "game/core/bullet.h"
#include "game/core/data_asset_enemy.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/debuff.h"
#include "game/enemy/logic/guard.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parry.h"
#include "game/enemy/logic/pinned_arrows.h"
#include "game/enemy/logic/stagger.h"
#include "game/enemy/view/view_root.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/enemys_ability.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/weapon_drawn.h"
#include "game/stage/logic/drop_item.h"
#include "tests/world.h"

using namespace game;

namespace {

class EnemyHitTest : public WorldTest {
 protected:
  void Stand(Enemy name, DataAsset_Enemy kind) {
    kind.ENEMY_ID = name;
    data.Enemy = {std::move(kind)};
    Load("00000000", {{name, 3, 0, 6000}});
  }

  enemy::EnemyLogic& enemy = world.Enemies.All[0].Logic;
};

TEST_F(EnemyHitTest, DamageIsWeighedByRatesWeaknessAndTools) {
  data.Player.push_back({.ITEM_ID = ItemName::TREE_AXE, .FELLS_TREES = true});
  data.Player.push_back({.ITEM_ID = ItemName::IRON_HAMMER, .BREAKS_ROCKS = true});
  data.Player.push_back({.ITEM_ID = ItemName::LONG_LANCE});
  Bullet slash{.Damage = {.DamageValue = 10}, .OnHit = {.AttackElement = AttackElement::SLASH}};
  const auto tool = [&](ItemName weapon, AttackElement element, int tree, int rock) {
    Bullet blow = slash;
    blow.OnHit.AttackWeapon = weapon;
    blow.OnHit.AttackElement = element;
    blow.Damage.TreeDamageRate = tree;
    blow.Damage.RockDamageRate = rock;
    return blow;
  };
  const struct {
    const char* what;
    Enemy name;
    int hp, rate;
    bool staggers;
    Bullet blow;
    int lost;
  } cases[] = {
      {"a rate of 0 costs 1", Enemy::CLAYMORE_LV1_TYPE_WAIT, 100, 0, false, slash, 1},
      {"halves go to the even number", Enemy::CLAYMORE_LV1_TYPE_WAIT, 100, 25, false, slash, 2},
      {"a stagger adds half", Enemy::CLAYMORE_LV1_TYPE_WAIT, 100, 100, true, slash, 15},
      {"the right tool fells a tree", Enemy::BARRICADE_TREE, 100, 50, false,
       tool(ItemName::TREE_AXE, AttackElement::SLASH, 3, 1), 100},
      {"another only cuts deep", Enemy::BARRICADE_TREE, 100, 50, false,
       tool(ItemName::LONG_LANCE, AttackElement::SLASH, 3, 1), 30},
      {"the right tool breaks a rock if two blows would", Enemy::BARRICADE_ROCK_DEFAULT, 50, 25, false,
       tool(ItemName::IRON_HAMMER, AttackElement::BLOW, 1, 3), 50},
  };
  for (const auto& c : cases) {
    Stand(c.name, {.HP = c.hp,
                   .DAMAGE_RATE = {c.rate, c.rate, c.rate, c.rate, c.rate, c.rate},
                   .IS_TREE = c.name == Enemy::BARRICADE_TREE,
                   .IS_ROCK = c.name == Enemy::BARRICADE_ROCK_DEFAULT});
    if (c.staggers) enemy.BeginStagger(StaggerKind::GUARD_BREAK, 9);
    enemy.TakeHit(c.blow);
    EXPECT_EQ(c.hp - enemy.HP.Current(), c.lost) << c.what;
  }
}

/// Else he would still be seen behind his shield while each blow hurts him.
TEST_F(EnemyHitTest, WhoeverIsThrownBackPutsAwayTheShieldThatHeHeldBeforeHim) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 100});
  world.Player.DrawWeapon(true);
  world.Player.StartGuard(GuardCategory::PASSIVE);
  ASSERT_TRUE(world.Player.Guard.IsGuarding());
  enemy.Parry.Activate(true);
  enemy.TakeHit({.Damage = {.DamageValue = 1}, .OnHit = {.AttackElement = AttackElement::BLOW}});
  EXPECT_FALSE(world.Player.Guard.IsGuarding());
  EXPECT_FALSE(world.Player.WeaponDrawn.IsOn());
}

TEST_F(EnemyHitTest, AnArrowSticksInAnEnemyAndIsSeenAsLongAsItCanLieNowhere) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 100});
  auto& view = world.Enemies.All[0].View;
  const auto isSeen = [&] {
    for (const engine::Node* node = view.DrawnPlace.Place().First(); node; node = node->Next()) {
      const auto* const effect = dynamic_cast<const paper::Effect*>(node);
      if (effect && &effect->Plan() == &kit.Effects()["EnemyPinArrow"] && effect->Alpha() > 0) return true;
    }
    return false;
  };
  const ItemData arrow = stage.NewItem(ItemName::ARROW);
  enemy.PinnedArrows.Pin(arrow);
  view.PinArrow.Show();
  while (stage.DropItems.CountFree() > 0) stage.LeaveDropItem({.X = 1, .ItemData = arrow}, 0);
  for (const int left : {1, 0}) {
    enemy.TakeHit({.OnHit = {.AttackElement = AttackElement::SLASH, .WrestleFrame = 1}});
    Frames(60);
    EXPECT_EQ(enemy.PinnedArrows.First() != nullptr, left > 0);
    EXPECT_EQ(isSeen(), left > 0);
    stage.DropItems[0].Remove();
  }
}

TEST_F(EnemyHitTest, ABlowOfAnotherEnemyIsNothingToThePlayer) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 100});
  enemy.Parry.Activate(true);
  world.Player.StartAction(PlayersAbility::Guard_Hold);
  Bullet blow{.Owner = {.EnemyIndex = 5},
              .Damage = {.DamageValue = 10},
              .OnHit = {.AttackElement = AttackElement::SLASH, .SuspendAfterTrigger = true}};
  enemy.TakeHit(blow);
  EXPECT_TRUE(world.Player.Guard.IsGuarding());
  EXPECT_FALSE(world.Player.Stagger.IsActive());
  blow.Owner = {};
  enemy.TakeHit(blow);
  EXPECT_TRUE(world.Player.Stagger.IsActive());
}

TEST_F(EnemyHitTest, AWeaponBreaksAtTheFirstOfThoseThatItsLastBlowStrikes) {
  data.Player = RealData().Player;
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 100});
  Wield(ItemName::SHELL_SWORD);
  struct {
    void Note(const Bullet&, const enemy::HitResult& result) { Broken.push_back(result.BrokenWeapon); }
    std::vector<ItemName> Broken;
  } seen;
  enemy::Hit hit(enemy);
  hit.OnDamage.To<&decltype(seen)::Note>(seen);
  for (int i = 0; i < 2; ++i) hit.TakeHit({.Owner = {.PlayersAbility = PlayersAbility::GreatSword_BigSwordSlash}});
  EXPECT_EQ(seen.Broken, (std::vector{ItemName::SHELL_SWORD, ItemName::NONE}));
}

TEST_F(EnemyHitTest, AGuardWearsDownBreaksAndHeals) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 100, .GUARD = 30});
  enemy.Guard.HealDelay(1);
  enemy.Retry();  // which keeps that delay
  enemy.StartAction(EnemysAbility::Guard_Hold);
  const Bullet blow{.Damage = {.DamageValue = 20}, .OnHit = {.AttackElement = AttackElement::SLASH}};
  enemy.TakeHit(blow);
  EXPECT_EQ(enemy.Guard.Amount(), 10);
  EXPECT_EQ(enemy.HP.Current(), 100);
  Frames(60 + 5 * 5);
  EXPECT_EQ(enemy.Guard.Amount(), 20);  // 2 at a time
  enemy.TakeHit(blow);
  EXPECT_EQ(enemy.Guard.Amount(), 1);
  EXPECT_FALSE(enemy.Stagger.IsStaggering());
  enemy.TakeHit(blow);
  EXPECT_TRUE(enemy.Stagger.IsStaggering());
  EXPECT_FALSE(enemy.Guard.IsGuarding());
  EXPECT_EQ(enemy.Guard.Amount(), 15);
}

TEST_F(EnemyHitTest, OnlyTheStrongestBondBuildsUpWithAHit) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 1000});
  Bullet bite{.Damage = {.DamageValue = 1}, .Debuff = {.PoisonStore = 6, .PoisonTotalDamage = 80, .BearTrap = 1}};
  enemy.TakeHit(bite);
  EXPECT_TRUE(enemy.Debuff.BearTrap.IsActive());
  EXPECT_FALSE(enemy.Debuff.Poison.IsActive());
  bite.Debuff.BearTrap = 0;
  enemy.TakeHit(bite);
  EXPECT_TRUE(enemy.Debuff.Poison.IsActive());
  Frames(60 * 14);
  EXPECT_FALSE(enemy.Debuff.Poison.IsActive());
  EXPECT_EQ(enemy.HP.Current(), 1000 - 2 - 9 * 8);  // ten ticks, the last one only ends it
}

TEST_F(EnemyHitTest, ASleeperWakesOnlyAfterAWhileAndThenSleepsLessEasily) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 1000, .DEBUFF_SLEEP_DURABLE = 2});
  Bullet dust{.Damage = {.DamageValue = 10, .IgnoreGuard = true},
              .Debuff = {.SleepStore = 2, .SleepDamagePercent = 100},
              .OnHit = {.AttackElement = AttackElement::THRUST}};
  enemy.Guard.Raise();
  enemy.Parry.Activate(true);
  enemy.TakeHit(dust);
  EXPECT_TRUE(enemy.Debuff.Sleep.IsActive());
  dust.Damage.IgnoreGuard = false;
  dust.OnHit.AttackElement = AttackElement::SLASH;  // which only who is awake guards or parries
  enemy.TakeHit(dust);
  EXPECT_EQ(enemy.HP.Current(), 1000 - 10 - 20);
  Frames(60);
  EXPECT_TRUE(enemy.Debuff.Sleep.IsActive());
  Frames(61);
  enemy.TakeHit(dust);
  Frames(40);
  EXPECT_FALSE(enemy.Debuff.Sleep.IsActive());
  enemy.TakeHit(dust);
  EXPECT_FALSE(enemy.Debuff.Sleep.IsActive());
}

TEST_F(EnemyHitTest, EachSleepTakesTwiceAsMuchAsTheOneBefore) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 1000});
  auto& sleep = enemy.Debuff.Sleep;
  sleep.Load(1500, 1);
  for (const int durable : {1500, 3000, 6000, 9999, 9999}) {
    sleep.Gather(durable - 1, 0);
    EXPECT_FALSE(sleep.IsActive()) << durable;
    sleep.Gather(1, 0);
    EXPECT_TRUE(sleep.IsActive()) << durable;
    for (int i = 0; i < 600 && sleep.IsActive(); ++i) Frames(1);
  }
}

TEST_F(EnemyHitTest, ABorderLineStopsOneFall) {
  Stand(Enemy::LONG_SWORD_LV1_TYPE_WAIT, {.HP = 100});
  enemy.HP.StopAtShare(0.5f);
  for (const int left : {50, 0}) {
    enemy.HP.Hurt(80, HPCause::DAMAGE_DIRECT);
    EXPECT_EQ(enemy.HP.Current(), left);
  }
}

}  // namespace
