#include "item_test.h"

#include "game/names/combat.h"
#include "game/names/item_name.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"
#include "game/player/gifts/gifts.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/view/player_view.h"
#include "game/sound/se.h"

using namespace game;

namespace {

class GiftTest : public ItemTest {
 protected:
  void Wield(Gift gift, int copies, ItemName weapon = ItemName::CLAYMORE, int soot = 0) {
    GiftList borne{};
    std::fill_n(borne.begin(), copies, gift);
    player.Inventory.InHand().ItemData.Load(weapon, 100, 0, soot, 0, {}, borne, data);
    player.FollowWeapon();
  }
  void Hurt(int amount) {
    player.HP.Hurt(amount, HPCause::DAMAGE_DIRECT);
    gifts.OnDamage(amount);
  }

  player::Gifts& gifts = player.Gifts;
};

TEST_F(GiftTest, GiftsAddToTheNumbersOfTheirWeapon) {
  const struct {
    game::Gift Gift;
    int Copies;
    int HP, Guard, Attack, Move, Quick, QuickShot;
    ItemName Weapon = ItemName::CLAYMORE;
    int Soot = 0;
  } cases[] = {
      {Gift::HP_S1, 3, 180, 0, 0, 0, 0, 0},
      {Gift::HEAVY_TANK, 2, 800, 0, 0, -30, 0, 0},
      {Gift::HEAVY_TANK, 4, 0, 0, 0, 0, 0, 0},  // its row has three levels
      {Gift::GUARD_S1, 9, 0, 500, 0, 0, 0, 0},
      {Gift::JUST_GUARD, 5, 0, 100, 0, 0, 0, 0},
      {Gift::GUARDIAN, 1, 0, 300, -50, 0, 0, 0},
      {Gift::ATK_S1, 4, 0, 0, 95, 0, 0, 0},
      {Gift::PON_PON, 1, 0, 0, -99, 0, 0, 0},
      {Gift::BERSERKER, 2, 0, 0, 400, 0, 0, 0},
      {Gift::SOOTY_ATK, 2, 0, 0, 74, 0, 0, 0, ItemName::CLAYMORE, 37},
      {Gift::MOVE_S1, 4, 0, 0, 0, 65, 13, 0},
      {Gift::QUICK_S1, 4, 0, 0, 0, 13, 65, 0},
      {Gift::MAGMA_BOOTS, 3, 0, 0, 0, 25, 0, 0},
      {Gift::SHADOW_WALK, 9, 0, 0, 0, 150, 0, 0},
      {Gift::QUICK_SHOT, 3, 0, 0, 0, 0, 0, 150, ItemName::LONG_BOW},
      {Gift::QUICK_SHOT, 3, 0, 0, 0, 0, 0, 0},
      {Gift::SNIPER, 1, 0, 0, 0, 0, 0, 0, ItemName::LONG_BOW},
      {Gift::SNIPER, 2, 0, 0, 0, 0, 0, 50, ItemName::LONG_BOW},
      {Gift::SNIPER, 2, 0, 0, 0, 0, 0, 0, ItemName::HUNTER_BOW},
  };
  for (const auto& one : cases) {
    Wield(one.Gift, one.Copies, one.Weapon, one.Soot);
    SCOPED_TRACE(engine::NameOf(one.Gift));
    EXPECT_EQ(gifts.HPPercent(), one.HP);
    EXPECT_EQ(gifts.GuardPercent(), one.Guard);
    EXPECT_EQ(gifts.AttackPercent(), one.Attack);
    EXPECT_EQ(gifts.MovePercent(), one.Move);
    EXPECT_EQ(gifts.QuickPercent(), one.Quick);
    EXPECT_EQ(gifts.QuickShotPercent(), one.QuickShot);
  }
}

TEST_F(GiftTest, DescriptionsTellTheNumbersOfTheirLevel) {
  const struct {
    game::Gift Gift;
    int Copies;
    std::array<int, 2> Told;
  } cases[] = {{Gift::HP_S1, 3, {180, 60}},        {Gift::GUARDIAN, 2, {600, 50}},   {Gift::PON_PON, 1, {-99, 0}},
               {Gift::CHARGE_CRIT, 2, {20, 3}},    {Gift::CHARGE_PARRY, 9, {0, 0}},  {Gift::ENDURE, 1, {30, 0}},
               {Gift::SOOTY_MAN, 4, {6, 0}},       {Gift::DANGER_SPEED, 2, {15, 0}}, {Gift::ROCK_KILL, 2, {3, 0}},
               {Gift::COUNTER_DAMAGE, 2, {400, 0}}};
  for (const auto& [gift, copies, told] : cases) {
    const auto [first, second] = told;
    EXPECT_EQ(player::WithNumbers("@ #", gift, copies), WideDigits(first) + " " + WideDigits(second));
  }
  for (const auto& gift : data.Gifts) {
    const std::string text = player::WithNumbers(data.TextOf(gift.ENCHANT_CONTENT_TEXT_ID), gift.ENCHANT_ID, 3);
    EXPECT_EQ(text.find_first_of("@#"), text.npos) << text;
  }
}

TEST_F(GiftTest, AChargeIsSpentAndGathersAnew) {
  Wield(Gift::CHARGE_CRIT, 2);
  EXPECT_EQ(gifts.AttackPercent(), 0);
  Run(20.1f);
  EXPECT_EQ(gifts.AttackPercent(), 200);
  gifts.OnHitEnemy(true);
  EXPECT_EQ(gifts.AttackPercent(), 200) << "this attack is none for gifts";
  gifts.OnHitEnemy(false);
  EXPECT_EQ(gifts.AttackPercent(), 0);
  Run(19);
  EXPECT_EQ(gifts.AttackPercent(), 0);
  Run(1.1f);
  EXPECT_EQ(gifts.AttackPercent(), 200);

  Wield(Gift::CHARGE_PARRY, 9);
  Run(0.6f);
  const float window = player.Parameter.ParryTime();
  gifts.OnParryStart();
  EXPECT_FLOAT_EQ(player.Parameter.ParryTime() * 2, window);
}

TEST_F(GiftTest, EndureIsReadySomeTimeAfterItWasTaken) {
  Wield(Gift::ENDURE, 1);
  EXPECT_FALSE(gifts.Endure.IsActive());
  Run(30.1f);
  EXPECT_TRUE(gifts.Endure.IsActive());
  gifts.Endure.Consume();
  Run(1);
  EXPECT_FALSE(gifts.Endure.IsActive());
  Wield(Gift::ENDURE, 9);
  EXPECT_TRUE(gifts.Endure.IsActive()) << "a stronger one is ready at once";
  player.HP.Hurt(player.HP.Current() - 1, HPCause::DAMAGE_DIRECT);
  EXPECT_FALSE(gifts.Endure.IsActive());
}

TEST_F(GiftTest, CountersStoreWhatThePlayerSuffers) {
  Wield(Gift::COUNTER_DAMAGE, 2);
  Hurt(30);
  EXPECT_EQ(gifts.AttackPercent(), 120);
  gifts.OnHitEnemy(true);
  Run(4);
  EXPECT_EQ(gifts.AttackPercent(), 120);
  gifts.OnHitEnemy(false);
  Hurt(10);
  EXPECT_EQ(gifts.AttackPercent(), 120) << "nothing is stored while the answer runs";
  Run(3.5f);
  EXPECT_EQ(gifts.AttackPercent(), 0);

  Wield(Gift::COUNTER_GUARD, 1);
  gifts.OnGuard(1);
  EXPECT_EQ(gifts.AttackPercent(), 1);
  Wield(Gift::COUNTER_PARRY, 1);
  gifts.OnHeldParry(25);
  EXPECT_EQ(gifts.AttackPercent(), 10);
  for (int i = 0; i < 50; ++i) gifts.OnParry(100);
  EXPECT_EQ(gifts.AttackPercent(), 999);
}

TEST_F(GiftTest, AStreakGrowsWithEveryHitThatComesInTime) {
  Wield(Gift::COMBO, 1);
  for (int i = 0; i < 3; ++i) {
    gifts.OnHitEnemy(true);
    Run(2.9f);
  }
  EXPECT_EQ(gifts.AttackPercent(), 15);
  EXPECT_EQ(gifts.Combo.Text(), "＋１５％");
  Run(0.2f);
  EXPECT_EQ(gifts.AttackPercent(), 0);

  Wield(Gift::DANCING_EDGE, 9);
  for (int i = 0; i < 30; ++i) gifts.OnHitEnemy(false);
  EXPECT_EQ(gifts.QuickPercent(), 300);
  EXPECT_EQ(gifts.MovePercent(), 300);
  EXPECT_EQ(gifts.DancingEdge.Text(), "＋４５０％") << "it counts on";
  Hurt(1);
  EXPECT_EQ(gifts.QuickPercent(), 0);
}

TEST_F(GiftTest, ArrowsRiseForAStreakButNotWhenAMealHasEndedIt) {
  const auto rise = [&] {
    for (const auto* node = world.View.DrawnPlace.Place().First(); node; node = node->Next()) {
      const auto* const effect = dynamic_cast<const paper::Effect*>(node);
      if (effect && &effect->Plan() == &kit.Effects()["PowerUpArrow"]) return effect->IsPlaying();
    }
    return false;
  };
  Wield(Gift::COMBO, 1);
  gifts.OnHitEnemy(false);
  EXPECT_TRUE(rise());
  Run(1);
  EXPECT_FALSE(rise());
  player.FollowWeapon();
  EXPECT_FALSE(rise());
}

TEST_F(GiftTest, SomeWorkForATimeAfterAnEvent) {
  Wield(Gift::SHADOW_BLINK, 1);
  gifts.OnDodge();
  EXPECT_EQ(gifts.TwinBladePercent(), 100);
  EXPECT_EQ(gifts.MovePercent(), 25);
  Wield(Gift::NONE, 0);
  EXPECT_EQ(gifts.TwinBladePercent(), 0) << "another weapon has no shadow";
  Wield(Gift::SHADOW_BLINK, 1);
  EXPECT_EQ(gifts.TwinBladePercent(), 100);
  Run(15.1f);
  EXPECT_EQ(gifts.TwinBladePercent(), 0);

  Wield(Gift::DANGER_SPEED, 1);
  gifts.OnDodge();
  loop.TimeScale = 0.36f;
  Run(9.9f);
  EXPECT_EQ(gifts.QuickPercent(), 225) << "it counts real time";
  Run(0.2f);
  EXPECT_EQ(gifts.QuickPercent(), 0);
  gifts.OnDodge();
  Hurt(1);
  EXPECT_EQ(gifts.QuickPercent(), 0);
  loop.TimeScale = 1;

  Wield(Gift::LEAF_HIDE, 1);
  gifts.LeafHide.Start();
  EXPECT_EQ(gifts.AttackPercent(), 100);
  gifts.OnHitEnemy(false);
  EXPECT_FALSE(gifts.LeafHide.IsActive());

  Wield(Gift::JUST_GUARD, 1);
  player.StartGuard(GuardCategory::HOLD);
  Run(0.05f);
  EXPECT_TRUE(gifts.JustGuard.IsActive());
  Run(0.1f);
  EXPECT_FALSE(gifts.JustGuard.IsActive());

  gifts.OnEat({Gift::QUICK_MUSHROOM});
  Run(30);
  gifts.OnEat({Gift::QUICK_MUSHROOM});
  Run(44);
  EXPECT_EQ(gifts.QuickPercent(), 40);
  Run(1.1f);
  EXPECT_EQ(gifts.QuickPercent(), 0);
}

TEST_F(GiftTest, SomeWatchThePlayersState) {
  Wield(Gift::FULL_HP_ARMOR, 1);
  player.HP.Heal(9999, HPCause::HEAL_FOOD);
  EXPECT_EQ(gifts.FullHpArmor.Percent(), 50);
  Hurt(1);
  EXPECT_EQ(gifts.FullHpArmor.Percent(), 0);
  player.Revive();
  EXPECT_EQ(gifts.FullHpArmor.Percent(), 50);

  Wield(Gift::ADLENALIN, 2);
  gifts.Adrenaline.Set(true);
  EXPECT_EQ(gifts.Adrenaline.Percent(), 55);
  gifts.Adrenaline.Set(false);
  EXPECT_EQ(gifts.Adrenaline.Percent(), 0);

  Wield(Gift::UTUSEMI, 2);
  EXPECT_FALSE(gifts.Decoy.IsActive());
  player.Inventory.ItemBox[3].ItemData.Load(ItemName::LOG, 10, 0, 0, 0, {}, {}, data);
  EXPECT_TRUE(gifts.Decoy.IsActive());
  EXPECT_EQ(gifts.Decoy.FindLog(), 3);
}

TEST_F(GiftTest, ANewWeaponsGiftIsHeardOnlyIfItWorks) {
  const struct {
    game::Gift Gift;
    int Before, Now;  // the HP of both weapons
    int Heard;
  } cases[] = {{Gift::FULL_HP_ARMOR, 999, 999, 1}, {Gift::FULL_HP_ARMOR, 999, 9, 0}, {Gift::FULL_HP_ARMOR, 9, 999, 1},
               {Gift::BERSERKER, 9, 9, 1},         {Gift::BERSERKER, 9, 999, 0},     {Gift::BERSERKER, 999, 9, 1}};
  for (const auto& [gift, before, now, heard] : cases) {
    ItemTest::Wield(Item(ItemName::CLAYMORE, {}, 0, before));
    se.Played.clear();
    ItemTest::Wield(Item(ItemName::CLAYMORE, {gift}, 0, now));
    EXPECT_EQ(std::ranges::count(se.Played, EnumSE::SE113_POWER_UP), heard)
        << engine::NameOf(gift) << " " << before << " " << now;
  }
}

TEST_F(GiftTest, HungerEatsThePlayerUntilTheWeaponIsFullOfSoot) {
  Wield(Gift::HARAPEKO, 3, ItemName::CLAYMORE, 95);
  const int before = player.HP.Current();
  Run(1.7f);
  EXPECT_EQ(player.Inventory.InHand().ItemData.Soot(), 98);
  Run(20);
  EXPECT_EQ(player.Inventory.InHand().ItemData.Soot(), 100);
  EXPECT_EQ(player.HP.Current(), before - 2);
  Wield(Gift::HARAPEKO, 3);
  Run(20);
  EXPECT_EQ(player.Inventory.InHand().ItemData.Soot(), 0) << "without soot there is no hunger";
}

TEST_F(GiftTest, WoundsAndBlowsFillAReserveThatIsPaidBack) {
  Wield(Gift::REGEN, 1);
  player.HP.Heal(9999, HPCause::HEAL_FOOD);
  const int max = player.HP.Max();
  Hurt(7);
  EXPECT_EQ(gifts.Regenerate.Left(), 4);
  Run(60);
  EXPECT_EQ(player.HP.Current(), max - 3);
  EXPECT_FALSE(gifts.Regenerate.IsActive());

  Wield(Gift::DRAIN, 3);
  Hurt(20);
  gifts.Regenerate.OnHit(25);
  EXPECT_EQ(gifts.Regenerate.Left(), 2);
  player.HP.Heal(9999, HPCause::HEAL_FOOD);
  EXPECT_FALSE(gifts.Regenerate.IsActive());
}

/// A percent of his life each time, a point at least and three at most.
TEST_F(GiftTest, TheReserveIsPaidInSmallSums) {
  for (const auto& [life, sum] : {std::pair{40, 1}, {170, 2}, {300, 3}, {600, 3}}) {
    data.Player[0].HP_MAX = life;
    Wield(Gift::REGEN, 9, data.Player[0].ITEM_ID);
    player.HP.Heal(9999, HPCause::HEAL_FOOD);
    Hurt(10);
    Run(2.9f);
    EXPECT_EQ(player.HP.Current(), life - 10 + sum) << life;
    Run(60);
    EXPECT_EQ(player.HP.Current(), life) << "a weak weapon's reserve ends, too";
    EXPECT_FALSE(gifts.Regenerate.IsActive());
  }
}

TEST_F(GiftTest, AChainHoldsUntilItWasStrainedOftenEnough) {
  Wield(Gift::ENCHANT_BIND, 1);
  gifts.ChainGift.UpdateChain();
  EXPECT_TRUE(gifts.ChainGift.IsShown());
  for (int i = 0; i < 19; ++i) gifts.ChainGift.Strain();
  EXPECT_TRUE(gifts.ChainGift.IsActive());
  gifts.ChainGift.Strain();
  EXPECT_FALSE(gifts.ChainGift.IsActive());
  player.Grid.Enter(3, 0, 0, false);
  player.FollowWeapon();
  gifts.ChainGift.UpdateChain();
  EXPECT_TRUE(gifts.ChainGift.IsActive());
  EXPECT_EQ(gifts.ChainGift.X(), 3) << "the old post has no chain any more";
  Run(3);
  EXPECT_TRUE(gifts.ChainGift.IsShown());
  gifts.ChainGift.HideAfter(0.1f);
  Run(0.2f);
  EXPECT_FALSE(gifts.ChainGift.IsShown());

  gifts.ChainGift.UpdateChain();
  EXPECT_TRUE(gifts.ChainGift.IsShown());
  ItemData& weapon = player.Inventory.InHand().ItemData;
  weapon.Load(weapon.ItemName(), 1, 0, 0, 0, {}, {}, data);
  player.FollowWeapon();
  EXPECT_FALSE(gifts.ChainGift.IsShown()) << "it has broken, and its gifts are gone";
}

}  // namespace
