#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// Keeps two steps away, and thrusts.
class AI_WalkLance : public Behaviour {
 public:
  AI_WalkLance(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override { OnDamageStepForward(3); }
  void OnStagger() override { BreakOff(Thrust, DoubleThrust); }

  Routine Thrust;
  Routine DoubleThrust;
};

/// Thrusts at whoever comes within two steps.
class AI_DontMoveLance : public Behaviour {
 public:
  AI_DontMoveLance(Logic::LogicRoot& logic, int awakeWaitFrame);

 protected:
  Routine* ToForkRoutine() override;

  Routine Thrust;

 private:
  void OnStagger() override { BreakOff(Thrust); }
  void OnAlarm() override { OnStagger(); }
};

/// His lance bears two pompons: it tickles.
class AI_PonPonLance : public AI_DontMoveLance {
 public:
  using AI_DontMoveLance::AI_DontMoveLance;

 private:
  void OnLoad() override;
  void OnAlarm() override {}
};

/// Tickles too, and every other time so that only a step back helps.
class AI_TeachingLance : public AI_PonPonLance {
 public:
  AI_TeachingLance(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnStagger() override { BreakOff(Thrust, Poke); }

  Routine Poke;
  bool pokes_ = false;
};

/// One of the four knights: reads whether the player attacks, guards or staggers.
class AI_ShellFourHalbert : public Behaviour {
 public:
  AI_ShellFourHalbert(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  Routine* ToStrike();
  Routine* ToApproach();
  void OnDamage() override { OnDamageLockOn(3); }
  void OnStagger() override { BreakOff(DoubleSlash, DoubleThrust, QuickThrust, ShieldBreak); }
  Script ToQuickThrust();

  Routine DoubleSlash;
  Routine DoubleThrust;
  Routine ShieldBreak;
  Routine ChargeThrust;
  Routine QuickThrust{[this] { return ToQuickThrust(); }};
  int actionCount_ = 0;
};

/// The same, with music.
class AI_FourKnightHalbert : public AI_ShellFourHalbert {
 public:
  using AI_ShellFourHalbert::AI_ShellFourHalbert;

 private:
  void OnAlarm() override;
  void OnDead() override;
};

/// Strikes whole series, and withdraws after the third.
class AI_SharkJabelin : public Behaviour {
 public:
  AI_SharkJabelin(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  Routine* ToForkRoutine() override;
  void OnDamage() override;
  void OnStagger() override { BreakOff(ComboA, ComboB); }
  void OnAlarm() override;
  void OnDead() override;

  Routine ComboA;
  Routine ComboB;
  int actionCount_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
