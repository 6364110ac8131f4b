#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// Chained to a post: fights no farther than the chain reaches.
class AI_ChainClaymore : public Behaviour {
 public:
  AI_ChainClaymore(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnLoad() override;
  void OnStagger() override { BreakOff(DoubleRollSlash, DashSlash, UpperSlash); }
  void OnAlarm() override { OnStagger(); }
  void OnDead() override;

  Routine DoubleRollSlash;
  Routine DashSlash;
  Routine UpperSlash;
};

/// One of the four knights: comes from afar with a great leap, and withdraws after five actions.
class AI_FourKnightClaymore : public Behaviour {
 public:
  AI_FourKnightClaymore(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageLockOn(3); }
  void OnStagger() override { BreakOff(JumpSlash, RollJumpCombo, BigRollJumpSlash, DashThrustCombo, DashSlash); }
  void OnPlayerDead() override { OnStagger(); }

  Routine JumpSlash;
  Routine RollJumpCombo;
  Routine BigRollJumpSlash;
  Routine DashThrustCombo;
  Routine DashSlash;
  int actionCount_ = 0;
};

/// His sword is broken: he only backs away.
class AI_BrokenSword_A : public Behaviour {
 public:
  AI_BrokenSword_A(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;

  Routine MoveBackstep;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
