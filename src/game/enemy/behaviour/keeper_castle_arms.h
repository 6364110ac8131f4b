#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the keeper (the boss) of the castle can do: thrusts and bashes behind a great shield, and more with the lance
/// alone. After a bash that he makes with a worn guard, the guard never heals fully again.
class RuinCastleArms : public Keeper {
 protected:
  explicit RuinCastleArms(EnemyLogic& logic);

  void OnShaken() override;
  void FollowGauge() const;
  void HideGauge();
  void BreakShield();
  bool HasShield() const { return hasShield_; }
  bool HasLookedForHer() const { return hasLookedForHer_; }  ///< for the princess whom he guards

  Routine RaiseGuard{[this] { return DoRaiseGuard(); }};
  Routine LookForHer{[this] { return DoLookForHer(); }};
  Routine GuardThrust;
  Routine GuardDoubleThrust;
  Routine ShieldBash{[this] { return DoShieldBash(); }};
  Routine GoToEdge{[this] { return TakeStand(0); }};

  Routine GoToThrustPoint{[this] { return TakeStand(1); }};
  Routine LanceEquip{[this] { return DoLanceEquip(); }};
  Routine ThrustComboA;
  Routine ThrustComboB;
  Routine ThrustComboC;
  Routine ThrustRush;

 private:
  Script DoRaiseGuard();
  Script DoLookForHer();
  Script DoShieldBash();
  Script DoLanceEquip();
  void Stamp();
  void ShrinkGuard();
  float GuardShare() const;

  // The player's death undoes nothing of this.
  int firstGuard_ = 0;  // how strong his guard was at first
  int mostGuard_ = 0;   // how strong it can be now
  int shrinks_ = 0;     // how often that has become less
  int bashes_ = 0;
  bool hasShield_ = true;
  bool hasLookedForHer_ = false;
};

}  // namespace game::enemy
