#pragma once

#include <deque>
#include <vector>

#include "chain_gift.h"
#include "fighting_gifts.h"
#include "game/core/measures.h"
#include "game/forward.h"
#include "regenerate.h"
#include "watching_gifts.h"

namespace game::player {

/// All gifts that work on the player: most are those of the weapon in his hand, some come from meals. They are told
/// what happens to him, and tell what they add to his numbers.
class Gifts {
 public:
  engine::Event<Gift> OnChange;
  engine::Event<> OnHungerTick;

  Gifts(const PlayerParts& player, const DataRoot& data, Inventory& bag, player::HP& hp);

  const PlayerParts& Player;
  const DataRoot& Data;
  Inventory& Bag;
  player::HP& HP;

  const HeldGift& Of(Gift id) const;
  bool HidesFrom(Watcher watcher) const;

  void FollowWeapon();
  void FollowHP();
  void OnEat(const GiftList& food);
  void OnDodge();
  void OnDamage(int lostHP);  ///< only by a hit that he has survived
  void OnGuard(int guardedValue);
  void OnParry(int bulletDamage) { ParryCounter.Store(bulletDamage); }
  void OnHeldParry(int bulletDamage) { ParryCounter.Store(bulletDamage, 0.5f); }  ///< it is easier: half counts
  void FollowGuard(bool isUp);
  void OnParryStart() { ChargeParry.Consume(); }
  void FollowSoot();
  void OnHitEnemy(bool ignoresAttackGifts);

  // What all gifts together add to 100 percent.
  int HPPercent() const;
  int GuardPercent() const;
  int AttackPercent() const;
  int MovePercent() const;
  int QuickPercent() const;
  int QuickShotPercent() const;  ///< in addition to QuickPercent, for the charge of quick shots

  int TwinBladePercent() const { return ShadowBlink.IsActive() ? 100 : 0; }  ///< what a shadow adds to each blow

 private:
  friend class HeldGift;
  void Join(HeldGift& gift) { gifts_.push_back(&gift); }

  std::vector<HeldGift*> gifts_;  // stands before the gifts: they join it when they are made

 public:
  HeldGift RabbitLink{*this, Gift::USAGI_LINK};
  HeldGift HpUp{*this, Gift::HP_S1};
  HeldGift AttackUp{*this, Gift::ATK_S1};
  HeldGift GuardUp{*this, Gift::GUARD_S1};
  HeldGift QuickUp{*this, Gift::QUICK_S1};
  HeldGift MoveUp{*this, Gift::MOVE_S1};
  HeldGift SootyMan{*this, Gift::SOOTY_MAN};  // his weapon takes more soot
  WeaponGift Sniper;
  WeaponGift ShieldBash;
  HeldGift Guardian{*this, Gift::GUARDIAN};
  HeldGift HeavyTank{*this, Gift::HEAVY_TANK};
  player::SootyAttack SootyAttack{*this, Gift::SOOTY_ATK};
  HeldGift PonPon{*this, Gift::PON_PON};  // hardly any strength is left in his blows
  HeldGift MagmaBoots{*this, Gift::MAGMA_BOOTS};
  player::Hunger Hunger{*this, Gift::HARAPEKO};
  WeaponGift QuickShot;
  HeldGift ShadowWalk{*this, Gift::SHADOW_WALK};
  player::Decoy Decoy{*this, Gift::UTUSEMI};
  Switch Berserk;
  Switch Adrenaline{*this, Gift::ADLENALIN};  // from a charge on, until the next blow begins
  Charge ChargeCritical{*this, Gift::CHARGE_CRIT};
  Charge ChargeGuard{*this, Gift::CHARGE_GUARD};
  Charge ChargeParry{*this, Gift::CHARGE_PARRY};
  Spell LeafHide{*this, Gift::LEAF_HIDE};
  player::DangerSpeed DangerSpeed{*this, Gift::DANGER_SPEED};
  player::ShadowBlink ShadowBlink{*this, Gift::SHADOW_BLINK};
  player::JustGuard JustGuard{*this, Gift::JUST_GUARD};
  Counter DamageCounter{*this, Gift::COUNTER_DAMAGE};
  player::Endure Endure{*this, Gift::ENDURE};
  Switch FullHpArmor;
  Counter GuardCounter{*this, Gift::COUNTER_GUARD};
  Counter ParryCounter{*this, Gift::COUNTER_PARRY};
  Streak Combo{*this, Gift::COMBO, kMostPercent};
  Streak DancingEdge{*this, Gift::DANCING_EDGE, 300};  // percent at most
  HeldGift ShellFlame{*this, Gift::SHELL_FLAME};
  player::ChainGift ChainGift{*this};
  player::Regenerate Regenerate{*this, Gift::REGEN};

 private:
  std::deque<HeldGift> others_;  // those without a member of their own
  std::deque<Meal> meals_;
};

}  // namespace game::player
