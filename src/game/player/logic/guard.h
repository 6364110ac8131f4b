#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::player {

/// The guard of the weapon in the hand, and its strength: that much damage it stops. The strength comes back little by
/// little while the guard is down.
class Guard {
 public:
  engine::Event<> OnStateChange;
  engine::Event<> OnValueChange;

  Guard();

  void FollowWeapon(int guardValue);  ///< another weapon is in the hand, with its full guard

  void Raise(GuardCategory category, int chargePercent);  ///< even an empty one; a gift makes it so much stronger
  void Lower(float recoveryTime);
  void Hurt(int damage);
  void HealByParry();                                      ///< fills it, also while it is down
  void Break(float freezeTime, float recoveryTime);        ///< it recovers only after `freezeTime`
  void ConsumeBash(float freezeTime, float recoveryTime);  ///< a bash with the shield leaves it a strength of 1

  bool IsGuarding() const { return state_ != GuardCategory(); }
  bool CanGuard() const { return !IsGuarding() && amount_ > 0; }
  GuardCategory State() const { return state_; }
  GuardCategory PreviousState() const { return previousState_; }
  int Amount() const { return amount_; }
  int MaxAmount() const { return max_; }

 private:
  void State(GuardCategory state);
  void Amount(int amount);
  void Charge(int percent);
  void StartRecovery(float time);
  void OnRecover();
  void OnFreezeEnd();

  GuardCategory state_{};
  GuardCategory previousState_{};
  int amount_ = 0;
  int max_ = 0;  // more than the weapon's own after a gift has charged a guard, until one is lowered
  int weaponMax_ = 0;

  engine::CountTimer recovery_;
  float recoveryTime_ = 0;
  int gains_ = 0;  // since the recovery began

  engine::CountTimer freeze_;
  float recoveryAfterFreeze_ = 0;
};

}  // namespace game::player
