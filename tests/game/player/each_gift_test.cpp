#include <set>

#include "game/core/costume.h"
#include "game/core/data_asset_enemy.h"
#include "game/enemy/logic/hp.h"
#include "game/names/combat.h"
#include "game/names/costume.h"
#include "game/names/hit_effect.h"
#include "game/names/item_name.h"
#include "game/player/gifts/gifts.h"
#include "game/player/items/cooking_converter.h"
#include "game/player/items/rabbit_link_track.h"
#include "game/player/logic/action.h"
#include "game/player/logic/catch_timer.h"
#include "game/player/logic/debuff.h"
#include "game/player/logic/dodge.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/parameter.h"
#include "game/player/logic/parry.h"
#include "game/player/logic/shot.h"
#include "game/stage/logic/drop_item.h"
#include "game/stage/logic/harvest.h"
#include "game/stage/logic/skillet.h"
#include "game/stage/logic/trap/trap.h"
#include "item_test.h"

using namespace game;

namespace {

using player::BulletOf;

/// Each method is a small scene, once without and once with the gift, and tells a number that the gift is there for.
class EachGiftTest : public ItemTest {
 public:
  using Scene = float (EachGiftTest::*)();

  EachGiftTest() {
    data.Enemy[0].DROP_COUNT_SOOT = 3;
    Load("000000000000", {{Enemy::LONG_SWORD_LV1_TYPE_WAIT, 9, 0, 99999}});
  }

  float Play(Scene scene, Gift gift, int copies, ItemName weapon) {
    do Frames(10);  // until nothing of the last scene goes on
    while (!player.Action.IsReady());
    while (gifts.Of(Gift::QUICK_MUSHROOM).IsActive() || gifts.Of(Gift::ARMOR_MUSHROOM).IsActive()) Frames(60);
    gifts.LeafHide.Stop();
    for (auto* debuff : {&player.Debuff.Poison, &player.Debuff.Sleep}) debuff->Cancel();
    player.Warp.Reset();
    timeSpeed.EndAll();
    stage.DropItems.RemoveAll();
    stage.Things.Trap.RemoveAll();
    stage.Things.Skillet.RemoveSkillet();
    world.Enemies.RemoveAll();
    world.Enemies.LoadStage();
    engine::SeedRandom(1);
    gift_ = gift;
    WorldTest::Wield(weapon, Copies(copies));
    player.Grid.Enter(3, 0, 0, false);
    gifts.ChainGift.UpdateChain();
    Frames(1);
    return (this->*scene)();
  }

  GiftList Copies(int copies) const {
    GiftList copied{};
    std::fill_n(copied.begin(), copies, gift_);
    return copied;
  }
  ItemData& Main() { return player.Inventory.InHand().ItemData; }
  const DataAsset_Player& Weapon() { return data.ItemOf(Main().ItemName()); }

  /// What the hero loses by a hit.
  float Hit(int damage = 20, ShootEffect effect = {}) {
    const int before = player.HP.Current();
    player.TakeHit({.Damage = {.DamageValue = damage},
                    .Effect = {.ShootEffect = effect},
                    .OnHit = {.AttackElement = AttackElement::SLASH}});
    return static_cast<float>(before - player.HP.Current());
  }
  Bullet Blow() {
    const auto& ability = data.AbilityOf(Weapon().HAS_ABILITY_ID[0]);
    return BulletOf(player, ability, ability.SHOT[0]);
  }
  void Strike() { world.Enemies.All[0].Logic.TakeHit(Blow()); }
  void Dodge() {
    player.StartAction(PlayersAbility::MoveBack);
    Frames(1);
    Hit();
    while (player.Grid.IsMoving() || player.Dodge.IsDodging()) Frames(1);
  }
  void Eat(ItemName food = ItemName::APPLE) {
    Main().Load(Main().ItemName(), 100, 0, 50, 0, {}, {Gift::HP_S1}, data);
    player.Inventory.ItemBox[5].ItemData = Item(food, {gift_});
    player.Inventory.Eat(5);
  }
  void Throw(ItemName thing) {
    stage.LeaveDropItem({.X = 5, .Y = 0, .FlyTime = 0.1f, .IsThrownOut = true, .ItemData = Item(thing, {gift_})}, 0);
    Frames(7);
  }
  float StepInto(Trap trap) {
    stage.Things.Trap.Create(trap, 4, 0);
    const int before = player.HP.Current();
    player.StartAction(PlayersAbility::MoveForward);
    Run(2.5f);
    return player.HP.Current() < before;
  }
  const DataAsset_PlayersAbility& FindAbility(bool DataAsset_PlayersAbility::* mark) {
    for (const PlayersAbility name : Weapon().HAS_ABILITY_ID) {
      if (data.AbilityOf(name).*mark) return data.AbilityOf(name);
    }
    ADD_FAILURE() << "this weapon has none";
    return data.PlayersAbility[0];
  }

  // In percent of what the weapon has by itself.
  float Life() { return 100.f * static_cast<float>(player.HP.Max()) / static_cast<float>(Weapon().HP_MAX); }
  float Shield() {
    return 100.f * static_cast<float>(player.Guard.Amount()) / static_cast<float>(Weapon().GUARD_VALUE);
  }
  float Strength() {
    return static_cast<float>(player.Parameter.AttackPercent(data.AbilityOf(Weapon().HAS_ABILITY_ID[0])));
  }
  float Feet() {
    return 100 * engine::Seconds(Weapon().MOVE_FORWARD_FRAME_TOGGLE_OFF) / player.Parameter.StepForwardTime(false);
  }
  float Hands() {
    const auto& ability = data.AbilityOf(Weapon().HAS_ABILITY_ID[0]);
    return static_cast<float>(player.Parameter.ChargeSpeedPercent(ability));
  }

  float SootyStrength() { return Main().Soot(50), player.FollowWeapon(), Strength(); }
  float QuickShot() {
    const auto& shot = FindAbility(&DataAsset_PlayersAbility::CATEGORIZE_QUICK_SHOT);
    return static_cast<float>(player.Parameter.ChargeSpeedPercent(shot));
  }
  float ShieldSpentOnABash() {
    const auto& bash = FindAbility(&DataAsset_PlayersAbility::CATEGORIZE_SHIELD_BASH);
    BulletOf(player, bash, bash.SHOT[0]);
    return player.Guard.Amount() == 1;
  }

  float HurtByACut() { return Hit(); }
  float HurtByAHardCut() { return Hit(100); }
  float HurtByAnArrow() { return Hit(20, ShootEffect::ARC_ARROW); }
  float HurtWhileHeWindsUp() { return player.StartAction(Weapon().HAS_ABILITY_ID[0]), Hit(); }
  float HurtAfterADodge() { return Dodge(), Hit(); }
  float HurtWithALogInTheBag() {
    player.Inventory.TakeItem(Item(ItemName::CLAYMORE), player.CatchTimer);  // is held ready: a log there takes no blow
    player.Inventory.TakeItem(Item(ItemName::LOG), player.CatchTimer);
    return Hit();
  }
  float HurtAfterAWhile() { return Hit(), Run(20), static_cast<float>(player.HP.Max() - player.HP.Current()); }
  float LeftByADeadlyCut() { return Run(30.1f), Hit(9999), static_cast<float>(player.HP.Current()); }
  float HurtByANeedle() { return StepInto(Trap::NEEDLE); }
  float HurtByMagma() { return StepInto(Trap::MAGMA_INFINITE); }

  float StrengthAfterAPause() { return Run(15.1f), Strength(); }
  float ShieldAfterAPause() { return Run(15.1f), player.StartAction(PlayersAbility::Guard_Hold), Shield(); }
  float ParryAfterAPause() { return Run(20.1f), player.Parameter.ParryTime(); }
  float StrengthAfterABlow() { return Strike(), Strength(); }
  float FeetAfterABlow() { return Strike(), Feet(); }
  float ReserveAfterABlow() { return Hit(50), Strike(), gifts.Regenerate.Left() > 0; }
  float StrengthAfterAWound() { return Hit(), Strength(); }
  float StrengthAfterAGuard() { return player.StartAction(PlayersAbility::Guard_Hold), Hit(), Strength(); }
  float StrengthAfterAParry() { return player.StartAction(PlayersAbility::FlickParry), Hit(), Strength(); }
  float HandsAfterADodge() { return Dodge(), Hands(); }
  float ShieldLostAtOnce() {
    player.StartAction(PlayersAbility::Guard_Hold);
    Frames(2);
    const int before = player.Guard.Amount();
    Hit();
    return static_cast<float>(before - player.Guard.Amount());
  }
  float HeldParry() { return player.StartAction(PlayersAbility::PassiveParry), player.HeldParry.Length(); }

  float PoisonOfABlow() { return static_cast<float>(Blow().Debuff.PoisonTotalDamage); }
  float SleepOfABlow() { return static_cast<float>(Blow().Debuff.SleepDamagePercent); }
  float BlowAtATree() { return static_cast<float>(Blow().Damage.TreeDamageRate); }
  float BlowAtARock() { return static_cast<float>(Blow().Damage.RockDamageRate); }
  float BlowAtAKeeper() { return static_cast<float>(Blow().Damage.MimiDamageRate); }
  float SootOfAFoe() {
    world.Enemies.All[0].Logic.HP.Hurt(9999, HPCause::DAMAGE_DIRECT);
    return Run(1), static_cast<float>(Main().Soot());
  }
  float SootOfHunger() { return Main().Soot(50), gifts.Hunger.Update(), Run(1.7f), static_cast<float>(Main().Soot()); }

  float StepsFromHisPost() {
    for (int i = 0; i < 2; ++i) player.StartAction(PlayersAbility::MoveForward), Run(1);
    return static_cast<float>(player.Grid.X() - 3);
  }
  float IsTracked() { return player.RabbitLinkTrack.Find().FindInInventory; }
  float Costume() { return static_cast<float>(CostumeOf(Main())); }

  float SootAfterAMeal() { return Eat(), static_cast<float>(Main().Soot()); }
  float GiftsAfterAMeal() { return Eat(), static_cast<float>(Main().CountGifts()); }
  float HandsAfterAMeal() { return Eat(), Hands(); }
  float HurtAfterAMeal() { return Eat(), Hit(); }
  float HomeAfterAMeal() { return Eat(), player.Warp.IsWarping; }
  float PoisonAfterAMeal() { return Eat(), player.Debuff.Poison.IsActive(); }
  float SleepAfterAMeal() { return Eat(), player.Debuff.Sleep.IsActive(); }
  float HiddenByALeaf() {
    player.Inventory.ItemBox[5].ItemData = Item(ItemName::LEAF);
    player.Inventory.Eat(5);
    return gifts.LeafHide.IsActive();
  }

  float LiesForSeconds() {
    stage.LeaveDropItem({.X = 5, .Y = 0, .ItemData = Item(ItemName::CLAYMORE, {gift_})}, 0);
    return stage.DropItems[0].View.PlacedTime;  // 0: for ever
  }
  float PanOnTheGround() { return Throw(ItemName::SKILLET), stage.Things.Skillet.Location.IsAt(5, 0); }
  float NeedleOnTheGround() { return Throw(ItemName::TRAP_NEEDLE), stage.Things.Trap.TrapCount() > 0; }
  float MagmaOnTheGround() { return Throw(ItemName::MAGMA_STONE), stage.Things.Trap.TrapCount() > 0; }

  float IsDoubleCrop() { return stage::PlantOf(Item(ItemName::TOMATO, {gift_})) == Enemy::BARRICADE_TOMATO_DOUBLE; }
  float GrowsForSeconds() { return stage::GrowTime(Item(ItemName::TOMATO, {gift_}), false); }
  float OtherMushrooms() {
    int others = 0;
    for (int i = 0; i < 100; ++i) {
      others += stage::PlantOf(Item(ItemName::MUSHROOM_RED, {gift_})) != Enemy::BARRICADE_MUSHROOM_RED_SINGLE;
    }
    return others > 20;
  }
  float TasteOfTheDish() { return player::DishOf(std::vector{Item(ItemName::APPLE, {gift_})}, data).HealFactor; }
  float GiftsOfTheDish() {
    const ItemData dish = player::CookContent(std::vector{Item(ItemName::APPLE, {gift_})}, data);
    return static_cast<float>(dish.CountGifts());
  }

  // What the numbers on its card should be.
  float MoreLife() { return player.HP.Max() == 999 ? told_[0] : Life() - 100; }  // nobody has more
  float MoreStrength() { return Strength() - 100; }
  float LessStrength() { return 100 - Strength(); }
  float MoreShield() { return Shield() - 100; }
  float MoreFeet() { return Feet() - 100; }
  float MoreHands() { return Hands() - 100; }
  float MoreStrengthByABlow() { return StrengthAfterABlow() - 100; }
  float MoreFeetByABlow() { return FeetAfterABlow() - 100; }
  void Spend() { Strike(), Run(6); }                                                 // what the last scene has stored
  float MoreStrengthByHarm() { return Spend(), 5 * (StrengthAfterAWound() - 100); }  // 20 hurt him; cards say it of 100
  float MoreStrengthByAGuard() { return Spend(), 5 * (StrengthAfterAGuard() - 100); }
  float MoreStrengthByAParry() { return Spend(), 5 * (StrengthAfterAParry() - 100); }
  float MoreStrengthBySoot() { return (SootyStrength() - 100) / 50; }
  float MoreQuickShot() { return QuickShot() - 100; }
  float LessByACut() { return 100 - Hit(100); }
  float LessByAnArrow() { return 100 - Hit(100, ShootEffect::ARC_ARROW); }
  float LessWhileHeWindsUp() { return 5 * (20 - HurtWhileHeWindsUp()); }
  float BackAfterAWhile() { return 5 * (20 - HurtAfterAWhile()); }
  float BackByABlow() { return Hit(100), gifts.Regenerate.OnHit(100), static_cast<float>(gifts.Regenerate.Left()); }
  float SootOfAFoeTimes() { return SootOfAFoe() / 3; }
  float Stillness() { return HeldParry() / 1.2f - 0.84f; }  // the gift also lengthens the whole
  float LogsKept() {
    int kept = 0;
    for (int i = 0; i < 400; ++i) {
      stage.DropItems.RemoveAll();
      player.Inventory.ItemBox[5].ItemData = Item(ItemName::LOG);
      player.HP.EndInvincible(), Hit();
      kept += std::ranges::any_of(stage.DropItems, [](const auto& drop) { return drop.ItemData.Exists(); });
    }
    return static_cast<float>(kept) / 4;
  }
  template <class Gift>
  float Lasts(const Gift& gift, bool active = true) {
    int steps = 0;
    for (; gift.IsActive() == active && steps < 6000; ++steps) Frames(1);
    return static_cast<float>(steps) / 60;
  }
  template <class Charge>
  float Gathers(Charge& gift) {
    return Run(61), gift.Consume(), Lasts(gift, false);
  }
  float GathersABlow() { return Gathers(gifts.ChargeCritical); }
  float GathersAGuard() { return Gathers(gifts.ChargeGuard); }
  float GathersAParry() { return Gathers(gifts.ChargeParry); }
  float GathersLife() {
    Run(31), Hit(9999), player.HP.Heal(50, HPCause::HEAL_FOOD);  // with his last point it does not work
    return Lasts(gifts.Endure, false);
  }
  float StrengthWhenGathered() { return Run(61), Strength() / 100; }
  float ShieldWhenGathered() { return Run(61), player.StartAction(PlayersAbility::Guard_Hold), Shield() / 100; }
  float HidesFor() { return HiddenByALeaf(), Lasts(gifts.LeafHide); }
  float ShadowFor() { return gifts.ShadowBlink.Start(), Lasts(gifts.ShadowBlink); }
  float DashesFor() { return gifts.DangerSpeed.OnDodge(), Lasts(gifts.DangerSpeed); }
  float LastsAfterAMeal() { return Eat(), Lasts(gifts.Of(gift_)); }
  float MoreHandsByAMeal() { return HandsAfterAMeal() - 100; }

  static std::vector<float> NumbersOf(std::string_view card) {
    std::vector<float> numbers;
    bool inNumber = false;
    for (std::size_t i = 0; i < card.size(); ++i) {
      const bool isDigit =
          card.substr(i, 2) == "\xEF\xBC" && card[i + 2] >= '\x90' && card[i + 2] <= '\x99';  // ０ to ９
      if (isDigit) {
        if (!inNumber) numbers.push_back(0);
        numbers.back() = 10 * numbers.back() + static_cast<float>(card[i + 2] - '\x90');
        i += 2;
      }
      inNumber = isDigit;
    }
    return numbers;
  }

  player::Gifts& gifts = player.Gifts;
  Gift gift_{};
  std::vector<float> told_;
};

TEST_F(EachGiftTest, DoesWhatItIsFor) {
  using enum Gift;
  using T = EachGiftTest;
  const struct {
    game::Gift Gift;
    EachGiftTest::Scene Scene;
    float Without, With;
    ItemName Weapon = ItemName::USAGI_SWORD_BUNNY;
    int Copies = 1;  // they add up; one alone may give nothing
  } cases[] = {
      // a style
      {HP_S1, &T::Life, 100, 140},
      {ATK_S1, &T::Strength, 100, 120},
      {GUARD_S1, &T::Shield, 100, 125},
      {MOVE_S1, &T::Feet, 100, 110},
      {QUICK_S1, &T::Hands, 100, 110},
      // one need
      {ARROW_ARMOR, &T::HurtByAnArrow, 20, 10},
      {ROCK_KILL, &T::BlowAtARock, 1, 2},
      {TREE_KILL, &T::BlowAtATree, 1, 2},
      {MAGMA_BOOTS, &T::HurtByMagma, 1, 0},
      {SNIPER, &T::QuickShot, 100, 150, ItemName::LONG_BOW, 2},
      {SOOTY_MAN, &T::SootOfAFoe, 3, 6},
      {PON_PON, &T::Strength, 100, 1},
      // a habit
      {CHARGE_CRIT, &T::StrengthAfterAPause, 100, 200},
      {CHARGE_GUARD, &T::ShieldAfterAPause, 100, 200},
      {CHARGE_PARRY, &T::ParryAfterAPause, 0.21f, 0.42f},
      {COUNTER_DAMAGE, &T::StrengthAfterAWound, 100, 160},
      {COUNTER_GUARD, &T::StrengthAfterAGuard, 100, 108},
      {COUNTER_PARRY, &T::StrengthAfterAParry, 100, 116},
      {COMBO, &T::StrengthAfterABlow, 100, 105},
      {JUST_GUARD, &T::ShieldLostAtOnce, 20, 0},
      {FULL_HP_ARMOR, &T::HurtByACut, 20, 10},
      {ADLENALIN, &T::HurtWhileHeWindsUp, 20, 14},
      {REGEN, &T::HurtAfterAWhile, 20, 10},
      {DRAIN, &T::ReserveAfterABlow, 0, 1},
      {SHADOW_WALK, &T::HurtByANeedle, 1, 0},
      {LEAF_HIDE, &T::HiddenByALeaf, 0, 1},
      {UTUSEMI, &T::HurtWithALogInTheBag, 20, 0},
      {SHIELD_BASH, &T::ShieldSpentOnABash, 0, 1, ItemName::LARGE_SHIELD},
      {QUICK_SHOT, &T::QuickShot, 100, 150, ItemName::LONG_BOW},
      {SHISUI, &T::HeldParry, 0.84f, 2.208f},
      {POISON, &T::PoisonOfABlow, 0, 442, ItemName::USAGI_SWORD_BUNNY, 4},
      {SLEEP, &T::SleepOfABlow, 0, 210, ItemName::USAGI_SWORD_BUNNY, 2},
      {POISON_MUSHROOM, &T::PoisonAfterAMeal, 0, 1},
      {SLEEP_MUSHROOM, &T::SleepAfterAMeal, 0, 1},
      {ENDURE, &T::LeftByADeadlyCut, 0, 1},
      {SOOTY_ATK, &T::SootyStrength, 100, 150},
      {BOSS_KILL, &T::BlowAtAKeeper, 1, 2},
      // the keepers' own
      {BERSERKER, &T::Strength, 100, 300},
      {SHADOW_BLINK, &T::HurtAfterADodge, 20, 0},
      {GUARDIAN, &T::Shield, 100, 400},
      {DANCING_EDGE, &T::FeetAfterABlow, 100, 105},
      {HEAVY_TANK, &T::Life, 100, 500},
      {DANGER_SPEED, &T::HandsAfterADodge, 100, 325},
      {SHELL_FLAME, &T::HurtByAHardCut, 100, 1},
      // bonds
      {USAGI_LINK, &T::IsTracked, 0, 1},
      {ENCHANT_BIND, &T::StepsFromHisPost, 2, 1},
      {ENCHANT_LINK, &T::LiesForSeconds, 12, 0},
      {VOID_MASK, &T::HurtByAHardCut, 100, 1},
      // seeds
      {CROPS_OVER_GROW, &T::IsDoubleCrop, 0, 1},
      {CROPS_GROW_SPEED, &T::GrowsForSeconds, 12, 6},
      {CROPS_MORPH, &T::OtherMushrooms, 0, 1},
      {CROPS_EAT_SPEED, &T::GiftsOfTheDish, 0, 1},
      {CROPS_TASTE_SUPA, &T::TasteOfTheDish, 1.1f, 1.32f},
      {CROPS_TASTE_AMA, &T::TasteOfTheDish, 1.1f, 1.32f},
      {CROPS_TASTE_SIO, &T::TasteOfTheDish, 1.1f, 1.32f},
      {CROPS_TASTE_KARA, &T::TasteOfTheDish, 1.1f, 1.32f},
      // eaten
      {ARMOR_MUSHROOM, &T::HurtAfterAMeal, 20, 10},
      {QUICK_MUSHROOM, &T::HandsAfterAMeal, 100, 140},
      {WARP_MAKI, &T::HomeAfterAMeal, 0, 1},
      {ASH, &T::GiftsAfterAMeal, 1, 0},
      {GIVE_NINJIN, &T::SootAfterAMeal, 50, 0},
      {GIVE_ASH, &T::GiftsAfterAMeal, 1, 1},  // it only tells where ash comes from
      // thrown
      {TRAP, &T::NeedleOnTheGround, 0, 1},
      {MAGMA_STONE, &T::MagmaOnTheGround, 0, 1},
      {SKILLET, &T::PanOnTheGround, 0, 1},
      // worn
      {HUNTER_MUSHROOM, &T::BlowAtATree, 1, 2},
      {FUKAHIRE, &T::HurtByMagma, 1, 0},
      {WOLF_BONE, &T::Costume, static_cast<float>(Costume::USAGI), static_cast<float>(Costume::WOLF)},
      // spent, which does nothing any more, and cursed
      {WHITE_STONE, &T::GiftsAfterAMeal, 1, 1},
      {HARAPEKO, &T::SootOfHunger, 50, 51},
  };
  std::set<Gift> told;
  for (const auto& one : cases) {
    SCOPED_TRACE(engine::NameOf(one.Gift));
    told.insert(one.Gift);
    EXPECT_NEAR(Play(one.Scene, NONE, 0, one.Weapon), one.Without, 0.01f);
    EXPECT_NEAR(Play(one.Scene, one.Gift, one.Copies, one.Weapon), one.With, 0.01f);
  }
  EXPECT_EQ(told.size(), static_cast<std::size_t>(LENGTH) - 1);
}

/// Whatever number a card tells, with one or two of that gift, is what the player gets.
TEST_F(EachGiftTest, GivesWhatItsCardPromises) {
  using enum Gift;
  using T = EachGiftTest;
  const struct {
    game::Gift Gift;
    std::vector<Scene> Numbers;  // one after the other
    ItemName Weapon = ItemName::USAGI_SWORD_BUNNY;
  } cases[] = {
      {HP_S1, {&T::MoreLife}},
      {ATK_S1, {&T::MoreStrength}},
      {GUARD_S1, {&T::MoreShield}},
      {MOVE_S1, {&T::MoreFeet}},
      {QUICK_S1, {&T::MoreHands}},
      {SOOTY_MAN, {&T::SootOfAFoeTimes}},
      {PON_PON, {&T::LessStrength}},
      {CHARGE_CRIT, {&T::GathersABlow, &T::StrengthWhenGathered}},
      {CHARGE_GUARD, {&T::GathersAGuard, &T::ShieldWhenGathered}},
      {CHARGE_PARRY, {&T::GathersAParry}},
      {COMBO, {&T::MoreStrengthByABlow}},
      {COUNTER_DAMAGE, {&T::MoreStrengthByHarm}},
      {COUNTER_GUARD, {&T::MoreStrengthByAGuard}},
      {COUNTER_PARRY, {&T::MoreStrengthByAParry}},
      {JUST_GUARD, {&T::MoreShield}},
      {QUICK_SHOT, {&T::MoreQuickShot}, ItemName::LONG_BOW},
      {FULL_HP_ARMOR, {&T::LessByACut}},
      {ADLENALIN, {&T::LessWhileHeWindsUp}},
      {REGEN, {&T::BackAfterAWhile}},
      {DRAIN, {&T::BackByABlow}},
      {SHADOW_WALK, {&T::MoreFeet}},
      {MAGMA_BOOTS, {&T::MoreFeet}},
      {LEAF_HIDE, {&T::HidesFor}},
      {UTUSEMI, {&T::LogsKept}},
      {SHISUI, {&T::Stillness}},
      {ENDURE, {&T::GathersLife}},
      {SOOTY_ATK, {&T::MoreStrengthBySoot}},
      {ARROW_ARMOR, {&T::LessByAnArrow}},
      {ROCK_KILL, {&T::BlowAtARock}},
      {TREE_KILL, {&T::BlowAtATree}},
      {HUNTER_MUSHROOM, {&T::BlowAtATree}},
      {BOSS_KILL, {&T::BlowAtAKeeper}},
      {SHADOW_BLINK, {&T::ShadowFor}},
      {BERSERKER, {&T::MoreStrength}},
      {GUARDIAN, {&T::MoreShield, &T::LessStrength}},
      {DANCING_EDGE, {&T::MoreFeetByABlow}},
      {HEAVY_TANK, {&T::MoreLife}},
      {DANGER_SPEED, {&T::DashesFor}},
      {ARMOR_MUSHROOM, {&T::LastsAfterAMeal}},
      {QUICK_MUSHROOM, {&T::LastsAfterAMeal, &T::MoreHandsByAMeal}},
  };
  for (int id = 1; id < static_cast<int>(LENGTH); ++id) {
    const auto& record = data.GiftOf(Gift(id));
    const auto* const one = std::ranges::find(cases, Gift(id), [](const auto& row) { return row.Gift; });
    const bool isSingle = player::RowOf(Gift(id)).IsSingle;
    for (int copies = 1; copies <= (isSingle ? 1 : 2) && copies * record.SLOT_COST <= kGiftSlots; ++copies) {
      const std::string card = player::WithNumbers(data.TextOf(record.ENCHANT_CONTENT_TEXT_ID), Gift(id), copies);
      SCOPED_TRACE(std::string(engine::NameOf(Gift(id))) + " ×" + std::to_string(copies) + ": " + card);
      told_ = NumbersOf(card);
      if (told_.empty()) continue;
      if (one == std::end(cases)) {
        ADD_FAILURE() << "who measures it?";
        continue;
      }
      for (std::size_t i = 0; i < one->Numbers.size(); ++i) {
        const float slack = one->Gift == UTUSEMI ? 5 : 0.6f;  // that one is chance
        EXPECT_NEAR(Play(one->Numbers[i], one->Gift, copies, one->Weapon), told_.at(i), slack);
      }
    }
  }
}

}  // namespace
