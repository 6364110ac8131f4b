#include "enchant_variant_states.h"

#include "game/names/enchant.h"
#include "game/names/item_name.h"
#include "game/player/model/guard.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_parts.h"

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

EnchantVariantStates::EnchantVariantStates(PlayerParts& player)
    : Player(player),
      Sniper(*this, Enchant::SNIPER, IsSniper),
      ShieldBash(*this, Enchant::SHIELD_BASH, IsShield),
      Harapeko(*this, player),
      QuickShot(*this, Enchant::QUICK_SHOT, IsQuickShot),
      Berserk(*this, Enchant::BERSERKER, IsInDanger),
      FullHpArmor(*this, Enchant::FULL_HP_ARMOR, IsWhole),
      Regenerate(*this, player) {
  for (const auto& [id, row] : GiftRows()) {
    if (row.IsMeal()) {
      meals_.emplace_back(*this, id);
    } else if (row.Bar.Type != VariantType::NONE && !std::ranges::count(gifts_, id, &Gift::ID)) {
      others_.emplace_back(*this, id);
    }
  }
}

const Gift& EnchantVariantStates::Of(Enchant id) const {
  const auto found = std::ranges::find(gifts_, id, &Gift::ID);
  return found == gifts_.end() ? UsagiLink : **found;
}

bool EnchantVariantStates::HidesFrom(Watcher watcher) const {
  return std::ranges::any_of(gifts_, [watcher](const Gift* gift) { return gift->HidesFrom(watcher); });
}

void EnchantVariantStates::FollowWeapon() {
  for (Gift* const gift : gifts_) gift->FollowWeapon();
}

void EnchantVariantStates::FollowHP() {
  Berserk.Update();
  Regenerate.FollowHP();
  FullHpArmor.Update();
  Endure.OnHPChange();
  Harapeko.Update();
}

void EnchantVariantStates::OnEat(const ItemData::Enchants& food) {
  for (Meal& meal : meals_) {
    if (std::ranges::count(food, meal.ID())) meal.OnEat();
  }
}

void EnchantVariantStates::OnDodge() {
  ShadowBlink.Start();
  DangerSpeed.OnDodge();
}

void EnchantVariantStates::OnDamage(int lostHP) {
  Regenerate.OnDamage(lostHP);
  if (lostHP > 0) DamageCounter.Store(lostHP);
  DangerSpeed.OnDamage();
  LeafHide.Stop();
  DancingEdge.Break();
  Harapeko.Update();
}

void EnchantVariantStates::OnGuard(int guardedValue) {
  if (guardedValue > 0 && Player.HP.Current() > 0) GuardCounter.Store(guardedValue);
}

void EnchantVariantStates::FollowGuard() {
  const bool isGuard = Player.Guard.IsGuard();
  if (isGuard) ChargeGuard.Consume();
  JustGuard.OnActivateGuard(isGuard);
}

void EnchantVariantStates::FollowSoot(int previousValue, int nowValue) {
  SootyAttack.OnSootChange();
  Harapeko.Update();
  if (previousValue < nowValue) ShellFlame.FollowWeapon();
}

void EnchantVariantStates::OnHitEnemy(bool unaffectAttackEnchant) {
  if (!unaffectAttackEnchant) ChargeCritical.Consume();
  DamageCounter.OnHitEnemy(unaffectAttackEnchant);
  GuardCounter.OnHitEnemy(unaffectAttackEnchant);
  ParryCounter.OnHitEnemy(unaffectAttackEnchant);
  DancingEdge.OnHitEnemy();
  Combo.OnHitEnemy();
  LeafHide.Stop();
}

int EnchantVariantStates::HPPercent() const { return HpUp.Percent() + HeavyTank.Percent(); }

int EnchantVariantStates::GuardPercent() const { return GuardUp.Percent() + Guardian.Percent() + JustGuard.Value(); }

int EnchantVariantStates::AttackPercent() const {
  return AttackUp.Percent() + Combo.Percent() + Berserk.Value() + (Guardian.Percent() > 0 ? kGuardianAttack : 0) +
         PonPon.Percent() + LeafHide.Percent() + DamageCounter.Percent() + GuardCounter.Percent() +
         ParryCounter.Percent() + SootyAttack.Percent() + ChargeCritical.Percent();
}

int EnchantVariantStates::MovePercent() const {
  return MoveUp.Percent() + QuickUp.Percent() / 5 + (HeavyTank.Percent() > 0 ? kHeavyTankMove : 0) +
         ShadowWalk.Percent() + ShadowBlink.Percent() + MagmaBoots.Percent() + DancingEdge.Percent() +
         DangerSpeed.Percent() + Of(Enchant::QUICK_MUSHROOM).Percent();
}

int EnchantVariantStates::QuickPercent() const {
  return QuickUp.Percent() + MoveUp.Percent() / 5 + ShadowBlink.Percent() + DancingEdge.Percent() +
         DangerSpeed.Percent() + Of(Enchant::QUICK_MUSHROOM).Percent();
}

int EnchantVariantStates::QuickShotPercent() const { return QuickShot.Percent() + Sniper.Percent(); }

}  // namespace game::player
