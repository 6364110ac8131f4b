#pragma once

#include "bow.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// Thirteen arrows, one after the other.
class AI_LongBow_RapidShoot : public Behaviour {
 public:
  using Behaviour::Behaviour;

 private:
  bool IsReady() override { return AwakeWaitCheck() && IsAvailableThinking(false); }
  Routine* ToForkRoutine() override;
  void OnStagger() override { RapidShoot.ToReset(); }
  Script ToRapidShoot();

  Routine RapidShoot{[this] { return ToRapidShoot(); }};
};

/// Stands high above the way, and lets arrows rain on whoever passes ten rows below.
class AI_LongBow_FallShoot : public Archer {
 public:
  AI_LongBow_FallShoot(Logic::LogicRoot& logic, int awakeWaitFrame);

 private:
  bool IsReady() override { return AwakeWaitCheck() && IsAvailableThinking(false); }
  Routine* ToForkRoutine() override;
  Routine* Withdraw();
  void OnStagger() override { BreakOff(ShootX4, ArrowRain, FallX3Y10, EmptyShoot); }
  void OnDead() override;
  Script ToFallX3Y10();

  Routine ShootX4;
  Routine ArrowRain;
  Routine FallX3Y10{[this] { return ToFallX3Y10(); }};
  Routine EmptyShoot;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
