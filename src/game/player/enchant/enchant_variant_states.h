#pragma once

#include <deque>
#include <vector>

#include "enchant_bind.h"
#include "engine/event.h"
#include "fighting_gifts.h"
#include "game/core/item_data.h"
#include "regenerate.h"
#include "watching_gifts.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

/// All gifts that work on the player. They are told what happens to him, and tell what they add to his numbers.
class EnchantVariantStates {
 public:
  engine::Event<ENUM::Enchant> OnChange;  ///< a gift has changed
  engine::Event<> OnHungerTick;

  explicit EnchantVariantStates(PlayerParts& player);
  EnchantVariantStates(const EnchantVariantStates&) = delete;
  EnchantVariantStates& operator=(const EnchantVariantStates&) = delete;

  const PlayerParts& Player;

  const Gift& Of(ENUM::Enchant id) const;
  bool HidesFrom(Watcher watcher) const;

  void FollowWeapon();
  void FollowHP();
  void OnEat(const GenericUtility::ItemData::Enchants& food);
  void OnDodge();
  void OnDamage(int lostHP);
  void OnGuard(int guardedValue);
  void OnParry(int bulletDamage) { ParryCounter.Store(bulletDamage); }
  void OnShisui(int bulletDamage) { ParryCounter.Store(bulletDamage, 0.5f); }
  void FollowGuard();
  void FollowParry() { ChargeParry.Consume(); }
  void FollowSoot(int previousValue, int nowValue);
  void OnHitEnemy(bool unaffectAttackEnchant);

  // All gifts together, in percent that are added to 100.
  int HPPercent() const;
  int GuardPercent() const;
  int AttackPercent() const;
  int MovePercent() const;
  int QuickPercent() const;
  int QuickShotPercent() const;  ///< more of it for quick shots

  int TwinBladePercent() const { return ShadowBlink.IsActive() ? 100 : 0; }  ///< what a shadow adds to each blow

 private:
  friend class Gift;
  void Join(Gift& gift) { gifts_.push_back(&gift); }

  std::vector<Gift*> gifts_;

 public:
  // In the order in which they learn of a new weapon, and in which their bars appear.
  Gift UsagiLink{*this, ENUM::Enchant::USAGI_LINK};
  Gift HpUp{*this, ENUM::Enchant::HP_S1};
  Gift AttackUp{*this, ENUM::Enchant::ATK_S1};
  Gift GuardUp{*this, ENUM::Enchant::GUARD_S1};
  Gift QuickUp{*this, ENUM::Enchant::QUICK_S1};
  Gift MoveUp{*this, ENUM::Enchant::MOVE_S1};
  Gift SootyMan{*this, ENUM::Enchant::SOOTY_MAN};
  WeaponGift Sniper;
  WeaponGift ShieldBash;
  Gift Guardian{*this, ENUM::Enchant::GUARDIAN};
  Gift HeavyTank{*this, ENUM::Enchant::HEAVY_TANK};
  Enchant::SootyAttack SootyAttack{*this, ENUM::Enchant::SOOTY_ATK};
  Gift PonPon{*this, ENUM::Enchant::PON_PON};
  Gift MagmaBoots{*this, ENUM::Enchant::MAGMA_BOOTS};
  Enchant::Harapeko Harapeko;
  WeaponGift QuickShot;
  Gift ShadowWalk{*this, ENUM::Enchant::SHADOW_WALK};
  Enchant::Utusemi Utusemi{*this, ENUM::Enchant::UTUSEMI};
  Switch Berserk;
  Switch Adrenaline{*this, ENUM::Enchant::ADLENALIN};
  Charge ChargeCritical{*this, ENUM::Enchant::CHARGE_CRIT};
  Charge ChargeGuard{*this, ENUM::Enchant::CHARGE_GUARD};
  Charge ChargeParry{*this, ENUM::Enchant::CHARGE_PARRY};
  Spell LeafHide{*this, ENUM::Enchant::LEAF_HIDE};
  Enchant::DangerSpeed DangerSpeed{*this, ENUM::Enchant::DANGER_SPEED};
  Enchant::ShadowBlink ShadowBlink{*this, ENUM::Enchant::SHADOW_BLINK};
  Enchant::JustGuard JustGuard{*this, ENUM::Enchant::JUST_GUARD};
  Counter DamageCounter{*this, ENUM::Enchant::COUNTER_DAMAGE};
  Enchant::Endure Endure{*this, ENUM::Enchant::ENDURE};
  Switch FullHpArmor;
  Counter GuardCounter{*this, ENUM::Enchant::COUNTER_GUARD};
  Counter ParryCounter{*this, ENUM::Enchant::COUNTER_PARRY};
  Streak Combo{*this, ENUM::Enchant::COMBO, 999};
  Streak DancingEdge{*this, ENUM::Enchant::DANCING_EDGE, 300};
  Gift ShellFlame{*this, ENUM::Enchant::SHELL_FLAME};
  Enchant::EnchantBind EnchantBind{*this};
  Enchant::Regenerate Regenerate;

 private:
  std::deque<Gift> others_;  // no code calls them by name: their rows say enough
  std::deque<Meal> meals_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant
