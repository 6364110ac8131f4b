#include "gifts.h"

#include "game/core/item_data.h"
#include "game/names/item_name.h"
#include "game/player/logic/hp.h"

namespace game::player {

namespace {

constexpr int kGuardianAttack = -50;  // percent that these gifts cost beside what they give, however many he has
constexpr int kHeavyTankMove = -30;

bool IsLongBow(const ItemData& weapon) { return weapon.ItemName() == ItemName::LONG_BOW; }
bool IsBow(const ItemData& weapon) { return weapon.Category() == ItemCategory::BOW; }
bool IsShield(const ItemData& weapon) { return weapon.Category() == ItemCategory::SHIELD; }
bool IsInDanger(const HP& hp) { return hp.IsLow(); }
bool IsUnhurt(const HP& hp) { return hp.Current() >= hp.Max(); }

}  // namespace

Gifts::Gifts(const PlayerParts& player, const DataRoot& data, Inventory& bag, player::HP& hp)
    : Player(player),
      Data(data),
      Bag(bag),
      HP(hp),
      Sniper(*this, Gift::SNIPER, IsLongBow),
      ShieldBash(*this, Gift::SHIELD_BASH, IsShield),
      QuickShot(*this, Gift::QUICK_SHOT, IsBow),
      Berserk(*this, Gift::BERSERKER, IsInDanger),
      FullHpArmor(*this, Gift::FULL_HP_ARMOR, IsUnhurt) {
  for (const auto& [id, row] : GiftRows()) {
    if (row.IsMeal()) {
      meals_.emplace_back(*this, id);
    } else if (!std::ranges::count(gifts_, id, &HeldGift::ID)) {
      others_.emplace_back(*this, id);
    }
  }
}

/// RabbitLink, which does nothing by itself, stands for a gift that only another version of the data has.
const HeldGift& Gifts::Of(Gift id) const {
  const auto found = std::ranges::find(gifts_, id, &HeldGift::ID);
  return found == gifts_.end() ? RabbitLink : **found;
}

bool Gifts::HidesFrom(Watcher watcher) const {
  return std::ranges::any_of(gifts_, [watcher](const HeldGift* gift) { return gift->HidesFrom(watcher); });
}

void Gifts::FollowWeapon() {
  for (HeldGift* const gift : gifts_) gift->FollowWeapon();
}

void Gifts::FollowHP() {
  Berserk.Update();
  Regenerate.FollowHP();
  FullHpArmor.Update();
  Endure.FollowHP();
  Hunger.Update();
}

void Gifts::OnEat(const GiftList& food) {
  for (Meal& meal : meals_) {
    if (std::ranges::count(food, meal.ID())) meal.OnEat();
  }
}

void Gifts::OnDodge() {
  ShadowBlink.Start();
  DangerSpeed.OnDodge();
}

void Gifts::OnDamage(int lostHP) {
  Regenerate.OnDamage(lostHP);
  if (lostHP > 0) DamageCounter.Store(lostHP);
  DangerSpeed.Stop();  // a hit that costs nothing also ends this and the next two
  LeafHide.Stop();
  DancingEdge.Break();  // the gift `COMBO` goes on: only time ends it
}

void Gifts::OnGuard(int guardedValue) {
  if (guardedValue > 0) GuardCounter.Store(guardedValue);
}

void Gifts::FollowGuard(bool isUp) {
  if (isUp) ChargeGuard.Consume();  // this guard was raised with it
  JustGuard.FollowGuard(isUp);
}

void Gifts::FollowSoot() {
  SootyAttack.OnSootChange();
  Hunger.Update();
}

void Gifts::OnHitEnemy(bool ignoresAttackGifts) {
  if (!ignoresAttackGifts) ChargeCritical.Consume();
  DamageCounter.OnHitEnemy(ignoresAttackGifts);
  GuardCounter.OnHitEnemy(ignoresAttackGifts);
  ParryCounter.OnHitEnemy(ignoresAttackGifts);
  DancingEdge.OnHitEnemy();  // this and the next one count every hit
  Combo.OnHitEnemy();
  LeafHide.Stop();
}

int Gifts::HPPercent() const { return HpUp.Percent() + HeavyTank.Percent(); }

/// `JUST_GUARD` makes the whole guard stronger, not only its first moment.
int Gifts::GuardPercent() const { return GuardUp.Percent() + Guardian.Percent() + JustGuard.Value(); }

/// `BERSERKER` counts at any time; that he is in danger is only shown.
int Gifts::AttackPercent() const {
  return AttackUp.Percent() + Combo.Percent() + Berserk.Value() + (Guardian.Percent() > 0 ? kGuardianAttack : 0) +
         PonPon.Percent() + LeafHide.Percent() + DamageCounter.Percent() + GuardCounter.Percent() +
         ParryCounter.Percent() + SootyAttack.Percent() + ChargeCritical.Percent();
}

/// Quick hands make his steps a little quicker, too, and quick feet his hands.
int Gifts::MovePercent() const {
  return MoveUp.Percent() + QuickUp.Percent() / 5 + (HeavyTank.Percent() > 0 ? kHeavyTankMove : 0) +
         ShadowWalk.Percent() + ShadowBlink.Percent() + MagmaBoots.Percent() + DancingEdge.Percent() +
         DangerSpeed.Percent() + Of(Gift::QUICK_MUSHROOM).Percent();
}

int Gifts::QuickPercent() const {
  return QuickUp.Percent() + MoveUp.Percent() / 5 + ShadowBlink.Percent() + DancingEdge.Percent() +
         DangerSpeed.Percent() + Of(Gift::QUICK_MUSHROOM).Percent();
}

int Gifts::QuickShotPercent() const { return QuickShot.Percent() + Sniper.Percent(); }

}  // namespace game::player
