#include <gtest/gtest.h>

#include "../../world.h"
#include "game/core/data_asset_ability.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/combat.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/action.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/recast.h"

namespace game::player {
namespace {

class PartsTest : public testing::Test {
 protected:
  void Seconds(float seconds) {
    for (int i = 0; i < static_cast<int>(seconds * 60 + 0.5f); ++i) loop.Frame(kFrame);
  }
  engine::Loop loop;
};

TEST_F(PartsTest, WhoHasComeThroughPoisonBearsMoreOfIt) {
  player::Debuff debuff;
  const auto poisons = [&debuff](int poison, int sleep) {
    debuff.Gather(poison, sleep, 0, 0);
    return debuff.Poison.IsActive();
  };
  EXPECT_FALSE(poisons(100, 0)) << "nothing counts before he has a weapon";
  debuff.FollowWeapon();
  EXPECT_FALSE(poisons(60, 0));
  EXPECT_TRUE(poisons(60, 100));
  EXPECT_EQ(debuff.Sleep.Store(), 0) << "one at a time";
  for (const int durable : {150, 225, 338, 507, 760, 999}) {
    Seconds(32.1f);
    EXPECT_FALSE(debuff.Poison.IsActive());
    EXPECT_EQ(debuff.Poison.Capacity(), durable);
    EXPECT_TRUE(poisons(999, 0));
  }
}

TEST_F(PartsTest, AHitWakesHimOnlyWhenHisFirstDeepSleepIsOver) {
  player::Debuff debuff;
  debuff.FollowWeapon();
  debuff.Gather(0, 100, 0, 0);
  Seconds(1.9f);
  debuff.OnDamage();
  EXPECT_TRUE(debuff.Sleep.IsActive());
  Seconds(0.2f);
  debuff.OnDamage();
  EXPECT_FALSE(debuff.Sleep.IsActive());
  EXPECT_EQ(debuff.Sleep.Store(), 100);
}

TEST_F(PartsTest, AFlickParriesEachElementForItsOwnTime) {
  const struct {
    AttackElement element;
    float shorter, longer;
  } cases[] = {
      {AttackElement::THRUST, 0.08f, 0.12f}, {AttackElement::SLASH, 0.18f, 0.22f}, {AttackElement::BLOW, 0.28f, 0.32f}};
  for (const auto& c : cases) {
    player::FlickParry parry;
    ASSERT_TRUE(parry.Parry(0.2f, 0.6f));
    Seconds(c.shorter);
    EXPECT_TRUE(parry.IsParried(c.element));
    Seconds(c.longer - c.shorter);
    EXPECT_FALSE(parry.IsParried(c.element));
    EXPECT_FALSE(parry.Parry(0.2f, 0.6f));
    parry.Succeed();
    EXPECT_TRUE(parry.IsParried(c.element)) << "what lands with the first is parried, too";
    EXPECT_TRUE(parry.Parry(0.2f, 0.6f));
  }
}

TEST_F(PartsTest, AnEmptiedGaugeOfTheHeldParryTakesLongToFill) {
  player::HeldParry parry;
  parry.Start(1, true);
  EXPECT_FLOAT_EQ(parry.Length(), 4.416f);
  Seconds(4.5f);
  EXPECT_FALSE(parry.IsActive());
  Seconds(9);
  parry.Start(0, false);
  EXPECT_FALSE(parry.IsActive());
  Seconds(0.4f);
  parry.Start(0, false);
  EXPECT_TRUE(parry.IsActive());
  EXPECT_FLOAT_EQ(parry.TimeLeft(), 0.84f);
}

TEST_F(PartsTest, DodgesInARowHaveLessAndLessTime) {
  player::Dodge dodge;
  for (const float window : {0.2f, 0.15f, 0.09f, 0.05f, 0.05f}) {
    dodge.Start(0.3f, 0.2f, 0.2f);
    Seconds(window - 0.02f);
    EXPECT_TRUE(dodge.IsDodging()) << window;
    Seconds(0.04f);
    EXPECT_FALSE(dodge.IsDodging()) << window;
    dodge.Succeed();
    EXPECT_TRUE(dodge.HasSucceeded());
    Seconds(0.4f);
  }
  for (const auto& [rest, isRested] : {std::pair{6.9f, false}, {7.1f, true}}) {
    player::Dodge again;
    again.Start(0.3f, 0.2f, 0.2f);
    again.Succeed();
    Seconds(rest);
    again.Start(0.3f, 0.2f, 0.2f);
    Seconds(0.18f);
    EXPECT_EQ(again.IsDodging(), isRested) << rest;
  }
}

TEST_F(PartsTest, AHeldChargeReachesEachLevelInTheStepThatItsPercentSays) {
  using player::HoldCharge;
  HoldCharge charge;
  const auto level = PlayersAbility::Claymore_Kick;
  charge.Start({.Ability = {{PlayersAbility::NONE, level, level, level}}, .Percent = {{0, 30, 60, 100}}}, 25);
  std::vector<int> steps;
  for (int step = 1; step <= 40; ++step) {
    const int before = charge.ReachCount();
    loop.Frame(kFrame);
    if (charge.ReachCount() > before) steps.push_back(step);
  }
  EXPECT_EQ(steps, (std::vector{8, 15, 25}));
  EXPECT_TRUE(charge.IsHeld());
}

TEST_F(PartsTest, AnAbilityThatIsUsedUpIsFullAgainAfterItsTime) {
  DataRoot data;
  data.PlayersAbility.resize(1);
  data.PlayersAbility[0].ABILITY_ID = PlayersAbility::Claymore_Kick;
  data.PlayersAbility[0].RECAST_STOCK = 2;
  data.PlayersAbility[0].RECAST_FRAME = 120;
  const DataAsset_Player weapon{.HAS_ABILITY_ID = {PlayersAbility::Claymore_Kick}};
  player::Recast recast;
  recast.FollowWeapon(weapon, data);
  const auto kick = PlayersAbility::Claymore_Kick;
  recast.Consume(kick);
  EXPECT_EQ(recast.Stock(kick), 1);
  recast.Consume(kick);
  recast.FollowWeapon(weapon, data);
  EXPECT_EQ(recast.Stock(kick), 0) << "taking up the weapon again fills nothing";
  Seconds(0.8f);
  recast.Shorten(kick, 0.5f);
  EXPECT_NEAR(recast.TimeLeft(kick), 0.7f, 0.01f);
  recast.Shorten(kick, 0.8f);
  EXPECT_EQ(recast.Stock(kick), 2);
  EXPECT_EQ(recast.StockMax(PlayersAbility::Claymore_Slash1), 0);
}

/// Hurts again whoever reports that it was hurt.
struct Thorn {
  explicit Thorn(HP& of) : hp(of) {
    hp.OnHPChange.To<&Thorn::Hurt>(*this);
    hp.OnDead.To<&Thorn::Dead>(*this);
  }
  void Hurt() { hp.Hurt(5, HPCause::DAMAGE_DIRECT); }
  void Dead() { ++deaths; }
  HP& hp;
  int deaths = 0;
};

TEST_F(PartsTest, DeathIsReportedOnceThoughAReceiverDealsDamage) {
  Inventory bag(RealData());
  HP hp(bag);
  Thorn thorn(hp);
  hp.Initialize(10, 10);
  hp.Hurt(5, HPCause::DAMAGE_DIRECT);
  EXPECT_EQ(thorn.deaths, 1);
}

}  // namespace
}  // namespace game::player
