#pragma once

#include "engine/count_timer.h"
#include "game/names/combat.h"
#include "game/player/logic/player_parts.h"

namespace game::player {

/// The strength of the main weapon's guard: what a guard absorbs, and what comes back by and by once it is down.
class Guard {
 public:
  engine::Event<> OnStateChange;
  engine::Event<> OnValueChange;

  Guard();

  /// Takes over another main weapon, with its guard full.
  void FollowWeapon(int guardValue, float recoveryTime);

  void Raise(GuardCategory category, int chargeGuardPercent);
  void Lower(float recoveryTime);
  void Hurt(int damage);
  void HealByParry();
  void Break(float freezeTime, float recoveryTime);
  void ConsumeBash(float freezeTime, float recoveryTime);

  bool IsGuarding() const { return state_ != GuardCategory(); }
  bool CanGuard() const { return !IsGuarding() && amount_ > 0 && max_ > 0; }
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
  int max_ = 0;  // raised above the weapon's own while a charged guard is up
  int weaponMax_ = 0;

  engine::CountTimer recovery_;
  float recoveryTime_ = 1;
  int gains_ = 0;  // since the recovery began

  engine::CountTimer freeze_;  // after a break or a bash; no recovery before it ends
  float recoveryAfterFreeze_ = 1;
};

}  // namespace game::player
