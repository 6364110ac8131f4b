#pragma once

#include "keeper.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What the castle's keeper can do: thrusts and bashes behind a great shield, and more with the lance alone. Each bash
/// that he makes with a tired arm leaves the shield weaker for good.
class RuinCastleArms : public Keeper {
 protected:
  RuinCastleArms(Logic::LogicRoot& logic, int awakeWaitFrame);

  void OnStagger() override;
  void SyncGauge() const;
  void HideGauge();
  void BreakShield();
  bool HasShield() const { return hasShield_; }
  bool HasLookedForHer() const { return hasLookedForHer_; }

  Routine FirstTimeGuard{[this] { return ToFirstTimeGuard(); }};
  Routine SelfKill{[this] { return ToSelfKill(); }};
  Routine GuardThrust;
  Routine GuardDoubleThrust;
  Routine ShieldBash{[this] { return ToShieldBash(); }};
  Routine ToEdge{[this] { return ToTakeStand(0); }};

  Routine ToThrustPoint{[this] { return ToTakeStand(1); }};
  Routine LanceEquip{[this] { return ToLanceEquip(); }};
  Routine ThrustComboA;
  Routine ThrustComboB;
  Routine ThrustComboC;
  Routine ThrustRush;

 private:
  Script ToFirstTimeGuard();
  Script ToSelfKill();
  Script ToShieldBash();
  Script ToLanceEquip();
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

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
