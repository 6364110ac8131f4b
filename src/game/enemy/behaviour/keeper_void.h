#pragma once

#include "keeper_void_arms.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// The sword of the void falls by count, never by harm, and only before the rabbit's own sword. To any other weapon it
/// is twice as fast and four times as hard. Struck on when it lies there, it ends, and the world with it.
class AI_VoidLongSword : public VoidArms {
 public:
  AI_VoidLongSword(Logic::LogicRoot& logic, int awakeWaitFrame) : VoidArms(logic, awakeWaitFrame) {}

 private:
  bool IsReady() override { return !HasFallen() && VoidArms::IsReady(); }
  Routine* ToForkRoutine() override;
  Routine* ToDuel();   ///< with the rabbit's sword
  Routine* ToFight();  ///< with any other weapon
  bool HasFallen() const;
  bool HasRabbitSword() const;

  void OnAlarm() override;
  void OnDamage() override;
  void OnDead() override;
  void OnPlayerDead() override;

  void VisitAgain() { LookAtHim(0.64f, 2.08f, false); }
  void ShowCount();
  void ShowHP();
  void PlayPoseA();
  void PlayPoseB();
  void PlayPoseC();
  void PlayEndRoll();
  void SyncGauge() const;
  void FallDown();

  bool isCounting_ = false;
  int hits_ = 0;
  int actions_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
