#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all who bear a large shield can do.
class LargeShield : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  Script ToGuard(float updateCheckTime);  ///< until the player attacks no more, but not for ever
};

/// Guards while the player attacks, and swings or bashes when he does not.
class AI_WalkShield : public LargeShield {
 public:
  AI_WalkShield(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageLockOn(2); }
  void OnStagger() override { BreakOff(Guard, DoubleSwing, ShieldBash); }

  Routine Guard;
  Routine DoubleSwing;
  Routine ShieldBash;
};

/// Only guards, and for long.
class AI_GuardOnlyShield : public LargeShield {
 public:
  AI_GuardOnlyShield(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageLockOn(2); }
  void OnStagger() override { BreakOff(Guard); }

  Routine Guard;
};

/// Comes to stand behind its great shield, and thrusts from there.
class AI_GuardOnlyGreat : public Behaviour {
 public:
  AI_GuardOnlyGreat(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageLockOn(3); }
  void OnStagger() override;
  void OnRetry() override { ShowGuard(); }
  void SetPassiveGuard(bool guard);
  void ShowGuard() const;

  Routine GuardThrust;
};

/// The shield knight.
class AI_LargeShield_C : public Behaviour {
 public:
  AI_LargeShield_C(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageStepForward(2); }
  void OnStagger() override { BreakOff(GuardHold, GuardRelease, DoubleSlash, TripleSlash, ShieldBash); }
  Script ToGuardHold();
  Script ToGuardRelease();

  Routine DoubleSlash;
  Routine TripleSlash;
  Routine ShieldBash;
  Routine GuardHold{[this] { return ToGuardHold(); }};
  Routine GuardRelease{[this] { return ToGuardRelease(); }};
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
