#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"
#include "game/core/names.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Guard {

/// The strength of the main weapon's guard: what a guard absorbs, and what comes back by and by once it is down.
class Guard {
 public:
  engine::Event<> OnUpdateState;
  engine::Event<> OnUpdateValue;

  Guard();

  /// Takes over another main weapon, with its guard full.
  void Initialize_UpdateEquip(int guardValue, float recoveryTime);

  void SetGuard(ENUM::GuardCategory category, int chargeGuardPercent);
  void SetRelease(float recoveryTime);
  void SetDamage(int damage);
  void SetSuccessParryHeal();
  void SetGuardBreak(float freezeTime, float recoveryTime);
  void SetShieldBashConsume(float freezeTime, float recoveryTime);

  bool IsGuard() const { return state_ != ENUM::GuardCategory::NONE; }
  bool IsAvailableGuard() const { return !IsGuard() && amount_ > 0 && max_ > 0; }
  ENUM::GuardCategory State_Current() const { return state_; }
  ENUM::GuardCategory State_Previous() const { return previousState_; }
  int Amount_Current() const { return amount_; }
  int Amount_Max() const { return max_; }

 private:
  void SetState(ENUM::GuardCategory state);
  void SetAmount(int amount);
  void Charge(int percent);
  void StartRecovery(float time);
  void Event_Recover();
  void Event_FreezeEnd();

  ENUM::GuardCategory state_ = ENUM::GuardCategory::NONE;
  ENUM::GuardCategory previousState_ = ENUM::GuardCategory::NONE;
  int amount_ = 0;
  int max_ = 0;  // raised above the weapon's own while a charged guard is up
  int weaponMax_ = 0;

  engine::CountTimer recovery_;
  float recoveryTime_ = 1;
  int gains_ = 0;  // since the recovery began

  engine::CountTimer freeze_;  // after a break or a bash; no recovery before it ends
  float recoveryAfterFreeze_ = 1;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Guard
