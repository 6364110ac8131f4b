#pragma once

#include <deque>
#include <vector>

#include "chain_gift.h"
#include "engine/event.h"
#include "fighting_gifts.h"
#include "game/core/item_data.h"
#include "game/names/enchant.h"
#include "regenerate.h"
#include "watching_gifts.h"

namespace game::player {

/// All gifts that work on the player. They are told what happens to him, and tell what they add to his numbers.
class Gifts {
 public:
  engine::Event<Enchant> OnChange;  ///< a gift has changed
  engine::Event<> OnHungerTick;

  explicit Gifts(PlayerParts& player);
  Gifts(const Gifts&) = delete;
  Gifts& operator=(const Gifts&) = delete;

  const PlayerParts& Player;

  const Gift& Of(Enchant id) const;
  bool HidesFrom(Watcher watcher) const;

  void FollowWeapon();
  void FollowHP();
  void OnEat(const ItemData::Enchants& food);
  void OnDodge();
  void OnDamage(int lostHP);
  void OnGuard(int guardedValue);
  void OnParry(int bulletDamage) { ParryCounter.Store(bulletDamage); }
  void OnStillParry(int bulletDamage) { ParryCounter.Store(bulletDamage, 0.5f); }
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
  Gift RabbitLink{*this, Enchant::USAGI_LINK};
  Gift HpUp{*this, Enchant::HP_S1};
  Gift AttackUp{*this, Enchant::ATK_S1};
  Gift GuardUp{*this, Enchant::GUARD_S1};
  Gift QuickUp{*this, Enchant::QUICK_S1};
  Gift MoveUp{*this, Enchant::MOVE_S1};
  Gift SootyMan{*this, Enchant::SOOTY_MAN};
  WeaponGift Sniper;
  WeaponGift ShieldBash;
  Gift Guardian{*this, Enchant::GUARDIAN};
  Gift HeavyTank{*this, Enchant::HEAVY_TANK};
  player::SootyAttack SootyAttack{*this, Enchant::SOOTY_ATK};
  Gift PonPon{*this, Enchant::PON_PON};
  Gift MagmaBoots{*this, Enchant::MAGMA_BOOTS};
  player::Hunger Hunger;
  WeaponGift QuickShot;
  Gift ShadowWalk{*this, Enchant::SHADOW_WALK};
  player::Decoy Decoy{*this, Enchant::UTUSEMI};
  Switch Berserk;
  Switch Adrenaline{*this, Enchant::ADLENALIN};
  Charge ChargeCritical{*this, Enchant::CHARGE_CRIT};
  Charge ChargeGuard{*this, Enchant::CHARGE_GUARD};
  Charge ChargeParry{*this, Enchant::CHARGE_PARRY};
  Spell LeafHide{*this, Enchant::LEAF_HIDE};
  player::DangerSpeed DangerSpeed{*this, Enchant::DANGER_SPEED};
  player::ShadowBlink ShadowBlink{*this, Enchant::SHADOW_BLINK};
  player::JustGuard JustGuard{*this, Enchant::JUST_GUARD};
  Counter DamageCounter{*this, Enchant::COUNTER_DAMAGE};
  player::Endure Endure{*this, Enchant::ENDURE};
  Switch FullHpArmor;
  Counter GuardCounter{*this, Enchant::COUNTER_GUARD};
  Counter ParryCounter{*this, Enchant::COUNTER_PARRY};
  Streak Combo{*this, Enchant::COMBO, 999};
  Streak DancingEdge{*this, Enchant::DANCING_EDGE, 300};
  Gift ShellFlame{*this, Enchant::SHELL_FLAME};
  player::ChainGift ChainGift{*this};
  player::Regenerate Regenerate;

 private:
  std::deque<Gift> others_;  // no code calls them by name: their rows say enough
  std::deque<Meal> meals_;
};

}  // namespace game::player
