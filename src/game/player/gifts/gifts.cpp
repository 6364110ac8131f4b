#include "gifts.h"

#include "game/names/item_name.h"
#include "game/player/logic/guard.h"
#include "game/player/logic/hp.h"

namespace game::player {

namespace {

constexpr int kGuardianAttack = -50;  // what great strength costs
constexpr int kHeavyTankMove = -30;

bool IsSniper(const ItemData& weapon) { return weapon.ItemName() == ItemName::LONG_BOW; }
bool IsQuickShot(const ItemData& weapon) { return weapon.Category() == ItemCategory::BOW; }
bool IsShield(const ItemData& weapon) { return weapon.Category() == ItemCategory::SHIELD; }
bool IsInDanger(const PlayerParts& player) { return player.HP.IsLow(); }

bool IsWhole(const PlayerParts& player) { return player.HP.Current() >= player.HP.Max(); }

}  // namespace

Gifts::Gifts(PlayerParts& player)
    : Player(player),
      Sniper(*this, Gift::SNIPER, IsSniper),
      ShieldBash(*this, Gift::SHIELD_BASH, IsShield),
      Hunger(*this, player),
      QuickShot(*this, Gift::QUICK_SHOT, IsQuickShot),
      Berserk(*this, Gift::BERSERKER, IsInDanger),
      FullHpArmor(*this, Gift::FULL_HP_ARMOR, IsWhole),
      Regenerate(*this, player) {
  for (const auto& [id, row] : GiftRows()) {
    if (row.IsMeal()) {
      meals_.emplace_back(*this, id);
    } else if (row.Bar.Type != StateKind::NONE && !std::ranges::count(gifts_, id, &HeldGift::ID)) {
      others_.emplace_back(*this, id);
    }
  }
}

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
  Endure.OnHPChange();
  Hunger.Update();
}

void Gifts::OnEat(const ItemData::GiftList& food) {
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
  DangerSpeed.OnDamage();
  LeafHide.Stop();
  DancingEdge.Break();
  Hunger.Update();
}

void Gifts::OnGuard(int guardedValue) {
  if (guardedValue > 0 && Player.HP.Current() > 0) GuardCounter.Store(guardedValue);
}

void Gifts::FollowGuard() {
  const bool isGuard = Player.Guard.IsGuarding();
  if (isGuard) ChargeGuard.Consume();
  JustGuard.OnActivateGuard(isGuard);
}

void Gifts::FollowSoot(int previousValue, int nowValue) {
  SootyAttack.OnSootChange();
  Hunger.Update();
  if (previousValue < nowValue) ShellFlame.FollowWeapon();
}

void Gifts::OnHitEnemy(bool ignoresAttackGifts) {
  if (!ignoresAttackGifts) ChargeCritical.Consume();
  DamageCounter.OnHitEnemy(ignoresAttackGifts);
  GuardCounter.OnHitEnemy(ignoresAttackGifts);
  ParryCounter.OnHitEnemy(ignoresAttackGifts);
  DancingEdge.OnHitEnemy();
  Combo.OnHitEnemy();
  LeafHide.Stop();
}

int Gifts::HPPercent() const { return HpUp.Percent() + HeavyTank.Percent(); }

int Gifts::GuardPercent() const { return GuardUp.Percent() + Guardian.Percent() + JustGuard.Value(); }

int Gifts::AttackPercent() const {
  return AttackUp.Percent() + Combo.Percent() + Berserk.Value() + (Guardian.Percent() > 0 ? kGuardianAttack : 0) +
         PonPon.Percent() + LeafHide.Percent() + DamageCounter.Percent() + GuardCounter.Percent() +
         ParryCounter.Percent() + SootyAttack.Percent() + ChargeCritical.Percent();
}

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
