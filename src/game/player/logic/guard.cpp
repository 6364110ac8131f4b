#include "guard.h"

#include <algorithm>
#include <iterator>

namespace game::player {

using engine::Percent;

namespace {

constexpr int kLimit = 999;
constexpr int kGain = 4;  // percent of the maximum, each time

/// What is left of the recovery time before each further gain.
constexpr float kPace[] = {1, 0.9f, 0.76f, 0.6f, 0.38f, 0.24f, 0.12f, 0.06f};

}  // namespace

Guard::Guard() {
  recovery_.OnEnd.To<&Guard::OnRecover>(*this);
  freeze_.OnEnd.To<&Guard::OnFreezeEnd>(*this);
}

void Guard::FollowWeapon(int guardValue, float recoveryTime) {
  amount_ = max_ = weaponMax_ = std::min(guardValue, kLimit);
  const bool wasUp = IsGuarding();
  State(GuardCategory::NONE);
  if (wasUp) OnStateChange();
  StartRecovery(recoveryTime);
}

void Guard::Raise(GuardCategory category, int chargeGuardPercent) {
  if (category == GuardCategory::NONE || IsGuarding()) return;
  State(category);
  if (chargeGuardPercent > 0) Charge(chargeGuardPercent);
  recovery_.Stop();
  OnStateChange();
}

void Guard::Lower(float recoveryTime) {
  if (!IsGuarding()) return;
  State(GuardCategory::NONE);
  if (amount_ >= weaponMax_) amount_ = weaponMax_;
  max_ = weaponMax_;
  StartRecovery(recoveryTime);
  OnStateChange();
}

void Guard::Hurt(int damage) {
  if (IsGuarding()) Amount(amount_ - damage);
}

void Guard::HealByParry() { Amount(max_); }

void Guard::Break(float freezeTime, float recoveryTime) {
  if (!IsGuarding()) return;
  State(GuardCategory::NONE);
  Amount(0);
  recoveryAfterFreeze_ = recoveryTime;
  freeze_.Start(freezeTime);
  OnStateChange();
}

void Guard::ConsumeBash(float freezeTime, float recoveryTime) {
  Amount(1);
  recovery_.Stop();
  recoveryAfterFreeze_ = recoveryTime;
  freeze_.Start(freezeTime);
  OnStateChange();
}

void Guard::State(GuardCategory state) {
  previousState_ = state == GuardCategory::NONE ? state_ : GuardCategory::NONE;
  state_ = state;
}

void Guard::Amount(int amount) {
  amount = std::clamp(amount, 0, max_);
  if (amount == amount_) return;
  amount_ = amount;
  OnValueChange();
}

void Guard::Charge(int percent) {
  amount_ = std::min(amount_ + Percent(percent, amount_), kLimit);
  if (amount_ >= weaponMax_) max_ = amount_;
}

void Guard::StartRecovery(float time) {
  if (amount_ >= max_ || recovery_.Enabled() || freeze_.Enabled() || IsGuarding()) return;
  gains_ = 0;
  recoveryTime_ = time;
  recovery_.Start(time);
}

void Guard::OnRecover() {
  Amount(amount_ + std::max(1, Percent(kGain, max_)));
  if (amount_ >= max_) return;
  gains_ = std::min(gains_ + 1, static_cast<int>(std::size(kPace)) - 1);
  recovery_.Start(recoveryTime_ * kPace[gains_]);
}

void Guard::OnFreezeEnd() { StartRecovery(recoveryAfterFreeze_); }

}  // namespace game::player
