#pragma once

#include "keeper.h"

namespace game::enemy {

/// What the castle's keeper can do: thrusts and bashes behind a great shield, and more with the lance alone. Each bash
/// that he makes with a tired arm leaves the shield weaker for good.
class RuinCastleArms : public Keeper {
 protected:
  RuinCastleArms(EnemyLogic& logic, int awakeWaitFrames);

  void OnShaken() override;
  void FollowGauge() const;
  void HideGauge();
  void BreakShield();
  bool HasShield() const { return hasShield_; }
  bool HasLookedForHer() const { return hasLookedForHer_; }

  Routine FirstTimeGuard{[this] { return DoFirstTimeGuard(); }};
  Routine SelfKill{[this] { return DoSelfKill(); }};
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
  Script DoFirstTimeGuard();
  Script DoSelfKill();
  Script DoShieldBash();
  Script DoLanceEquip();
  void Stamp();
  void ShrinkGuard();
  float GuardShare() const;

  int firstGuard_ = 0;  // what his shield could bear at first
  int mostGuard_ = 0;   // and can now
  int shrinks_ = 0;
  int bashes_ = 0;
  bool hasShield_ = true;
  bool hasLookedForHer_ = false;
};

}  // namespace game::enemy
