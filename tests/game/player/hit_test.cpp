#include "../../world.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/enemy.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/names/players_ability.h"
#include "game/paper/effect.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_logic.h"
#include "game/player/logic/stagger.h"
#include "game/player/logic/weapon_modes.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/stage_object.h"
#include "game/stage/logic/trap/trap.h"

using namespace game;

namespace {

class HitTest : public WorldTest {
 protected:
  HitTest() {
    data.Gifts = RealData().Gifts;
    blow.OnEnd.To<&HitTest::Strike>(*this);
    Load("0000000000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 8, 0, 99999}});
  }

  void Anew(const GiftList& gifts = {}) {
    Wield(ItemName::TREE_STICK, gifts);
    player.Grid.Enter(5, 0, 0, false);
    Frames(60);
  }

  Bullet Cut(int damage) const {
    return {.Owner = {.EnemyIndex = 0},
            .Target = {.TriggerX = 8, .LandingX = 5},
            .Damage = {.DamageValue = damage},
            .OnHit = {.AttackElement = AttackElement::SLASH}};
  }

  void Strike() { player.TakeHit(Cut(20)); }

  static bool IsSeen(const engine::Node& under, std::string_view word) {
    const auto* const effect = dynamic_cast<const paper::Effect*>(&under);
    if (effect && effect->Playing() == word) return true;
    for (const engine::Node* node = under.First(); node; node = node->Next()) {
      if (IsSeen(*node, word)) return true;
    }
    return false;
  }

  int CountItems(ItemName name) const {
    return static_cast<int>(
        std::ranges::count_if(stage.DropItems, [&](const auto& item) { return item.ItemData.ItemName() == name; }));
  }

  engine::CountTimer blow;
  player::PlayerLogic& player = world.Player;
  enemy::EnemyLogic& enemy = world.Enemies.All[0].Logic;
};

TEST_F(HitTest, ADefenceStopsWhatItIsMeantFor) {
  enum Defence { NONE, DODGE, PARRY, PASSIVE, UNTOUCHABLE, GUARD };
  const struct {
    Defence defence;
    void (*change)(Bullet&);
    int lost;
  } cases[] = {
      {NONE, [](Bullet&) {}, 20},
      {DODGE, [](Bullet&) {}, 0},
      {DODGE, [](Bullet& b) { b.Damage.IgnoreDodge = true; }, 20},
      {PARRY, [](Bullet&) {}, 0},
      {PARRY, [](Bullet& b) { b.Damage.IgnoreParry = true; }, 20},
      {PASSIVE, [](Bullet&) {}, 0},
      {PASSIVE, [](Bullet& b) { b.Damage.IgnoreParry = true; }, 20},
      {UNTOUCHABLE, [](Bullet&) {}, 0},
      {UNTOUCHABLE, [](Bullet& b) { b.Damage.IgnoreParry = true; }, 20},
      {GUARD, [](Bullet&) {}, 0},
      {GUARD, [](Bullet& b) { b.Damage.IgnoreGuard = true; }, 20},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    Anew();
    switch (c.defence) {
      case NONE: break;
      case DODGE: player.StartAction(PlayersAbility::MoveBack); break;
      case PARRY: player.StartAction(PlayersAbility::FlickParry); break;
      case PASSIVE: player.StartAction(PlayersAbility::PassiveParry); break;
      case UNTOUCHABLE: player.HP.StartInvincible(60); break;
      case GUARD: player.StartAction(PlayersAbility::Guard_Hold); break;
    }
    Frames(2);
    Bullet bullet = Cut(20);
    c.change(bullet);
    player.TakeHit(bullet);
    EXPECT_EQ(100 - player.HP.Current(), c.lost);
    EXPECT_EQ(player.Inventory.InHand().ItemData.HP(), player.HP.Current());
    player.HP.EndInvincible();
    player.ReleaseParry();
  }
}

TEST_F(HitTest, ArmourLeavesAtLeastOneAndHalvesGoToTheEvenNumber) {
  using enum Gift;
  const struct {
    int damage;
    GiftList gifts;
    bool mushroom;
    int lost;
  } cases[] = {{3, {}, true, 2},
               {5, {}, true, 2},
               {1, {}, true, 1},
               {40, {ARROW_ARMOR, ARROW_ARMOR}, false, 10},
               {149, {SHELL_FLAME}, false, 1},
               {250, {SHELL_FLAME}, false, 2}};
  for (const auto& c : cases) {
    Anew(c.gifts);
    if (c.mushroom) player.Gifts.OnEat({ARMOR_MUSHROOM});
    Bullet bullet = Cut(c.damage);
    bullet.Effect.ShootEffect = ShootEffect::ARC_ARROW;
    player.TakeHit(bullet);
    EXPECT_EQ(100 - player.HP.Current(), c.lost) << c.damage;
    if (c.mushroom) Frames(60 * 60);  // until it is over
  }
}

TEST_F(HitTest, AGuardThatBreaksAgainTooSoonCrashes) {
  const struct {
    int wait;
    StaggerKind category;
  } cases[] = {{0, StaggerKind::GUARD_BREAK},
               {10, StaggerKind::GUARD_CRASH},
               {16, StaggerKind::GUARD_CRASH},
               {18, StaggerKind::GUARD_BREAK}};
  Anew();
  for (const auto& c : cases) {
    Frames(60 * c.wait);
    player.Guard.FollowWeapon(30);
    player.StartGuard(GuardCategory::HOLD);
    player.TakeHit(Cut(31));
    EXPECT_EQ(player.Stagger.Category(), c.category) << c.wait;
    EXPECT_FALSE(player.Guard.IsGuarding());
  }
  EXPECT_EQ(player.HP.Current(), 100);
}

TEST_F(HitTest, ABatReturnsAnArrowToWhoeverStandsWhereItCameFrom) {
  Anew();
  player.SwingReflection.Set(0, 1);
  Bullet arrow = Cut(5);
  arrow.Effect.ShootEffect = ShootEffect::ARC_ARROW;
  player.TakeHit(arrow);
  Frames(42);
  EXPECT_EQ(enemy.HP.Current(), 45);
  Frames(4);
  EXPECT_EQ(enemy.HP.Current(), 33) << "two and a half times as hard";
  EXPECT_EQ(player.HP.Current(), 100);
}

TEST_F(HitTest, WhatFliesAtHimBecomesAThingOrATrap) {
  const auto parry = [this](ShootEffect effect) {
    Anew();
    Bullet shot = Cut(5);
    shot.Effect.ShootEffect = effect;
    shot.OnHit.AttackElement = AttackElement::RANGED;
    player.StartAction(PlayersAbility::FlickParry);
    player.TakeHit(shot);
    return shot;
  };
  parry(ShootEffect::ARC_ARROW);
  EXPECT_EQ(CountItems(ItemName::ARROW), 1);
  parry(ShootEffect::MAGRO_METEO);
  EXPECT_EQ(CountItems(ItemName::SUSHI), 2);
  const Bullet magma = parry(ShootEffect::MAGMA_BALL);
  EXPECT_EQ(stage.Things.Trap.TrapCount(), 0);
  Frames(60);
  player.HP.StartInvincible(60);
  player.TakeHit(magma);
  EXPECT_EQ(stage.Things.Trap.Find(5, 0), Trap::MAGMA_FEVER);
}

TEST_F(HitTest, AsSoonAsHeHasSteppedBackHeCanDodgeAgain) {
  Anew();
  blow.Start(2 * kFrame);  // it was on its way before he stepped back
  ASSERT_TRUE(player.StartAction(PlayersAbility::MoveBack));
  while (player.Grid.IsMoving()) Frames(1);
  EXPECT_EQ(player.HP.Current(), player.HP.Max());
  EXPECT_FALSE(player.Dodge.IsDodging());
}

TEST_F(HitTest, AnAnswerIsEarlyOnlyForABlowThatItWouldHaveMet) {
  const struct {
    PlayersAbility answer;  // half a second before
    bool ignoreDodge, isEarly, isStruckBefore = false;
  } cases[] = {{PlayersAbility::NONE, false, false},
               {PlayersAbility::MoveBack, false, true},
               {PlayersAbility::MoveBack, true, false},
               {PlayersAbility::MoveBack, false, false, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    Anew();
    Bullet bullet = Cut(1);
    bullet.Damage.IgnoreDodge = c.ignoreDodge;
    if (c.isStruckBefore) player.TakeHit(bullet);  // then he was late for that one
    if (c.answer != PlayersAbility::NONE) player.StartAction(c.answer);
    Frames(30);
    player.TakeHit(bullet);
    Frames(2);
    EXPECT_EQ(IsSeen(screen.World, "EARLY"), c.isEarly);
  }
}

TEST_F(HitTest, NothingHoldsHimWhenHeGetsUp) {
  Anew();
  auto& debuff = player.Debuff;
  const auto all = {&debuff.Poison, &debuff.Sleep, &debuff.BearTrap, &debuff.ChainBind};
  for (const char* const when : {"before he fell", "as he lay dead"}) {
    for (auto* const one : all) {
      one->Gather(999);
      ASSERT_TRUE(one->IsActive());
    }
    if (player.HP.Current() > 0) {
      player.HP.Hurt(9999, HPCause::DAMAGE_DOT_POISON);
    } else {
      player.Initialize();
    }
    for (auto* const one : all) EXPECT_FALSE(one->IsActive()) << when;
  }
}

}  // namespace
