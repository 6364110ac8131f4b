#include "guard.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "game/names/combat.h"

namespace game::player {

using engine::Percent;

namespace {

constexpr int kMostStrength = 999;
constexpr int kGainPercent = 4;  // of the full strength, each time

/// The waits between these gains become shorter and shorter; these are shares of the first one.
constexpr float kWaitShares[] = {1, 0.9f, 0.76f, 0.6f, 0.38f, 0.24f, 0.12f, 0.06f};

}  // namespace

Guard::Guard() {
  recovery_.OnEnd.To<&Guard::OnRecover>(*this);
  freeze_.OnEnd.To<&Guard::OnFreezeEnd>(*this);
}

/// The wait after a break or a bash goes on: until it ends, the new guard does not recover either, and then it does so
/// as fast as the old one.
void Guard::FollowWeapon(int guardValue) {
  amount_ = max_ = weaponMax_ = std::min(guardValue, kMostStrength);
  const bool wasUp = IsGuarding();
  State(GuardCategory::NONE);
  if (wasUp) OnStateChange();
}

void Guard::Raise(GuardCategory category, int chargePercent) {
  if (IsGuarding()) return;
  State(category);
  if (chargePercent > 0) Charge(chargePercent);
  recovery_.Stop();
  OnStateChange();
}

void Guard::Lower(float recoveryTime) {
  if (!IsGuarding()) return;
  State(GuardCategory::NONE);
  amount_ = std::min(amount_, weaponMax_);
  max_ = weaponMax_;
  StartRecovery(recoveryTime);
  OnStateChange();
}

void Guard::Hurt(int damage) { Amount(amount_ - damage); }

void Guard::HealByParry() { Amount(max_); }

void Guard::Break(float freezeTime, float recoveryTime) {
  State(GuardCategory::NONE);
  Amount(0);  // `max_` stays: as he has not lowered the guard, its charge is not lost
  recoveryAfterFreeze_ = recoveryTime;
  freeze_.Start(freezeTime);
  OnStateChange();
}

void Guard::ConsumeBash(float freezeTime, float recoveryTime) {
  Amount(1);
  recovery_.Stop();
  recoveryAfterFreeze_ = recoveryTime;
  freeze_.Start(freezeTime);
  OnStateChange();  // heard like a guard that is lowered, or raised anew if the shield stays up
}

void Guard::State(GuardCategory state) { previousState_ = std::exchange(state_, state); }

void Guard::Amount(int amount) {
  amount = std::clamp(amount, 0, max_);
  if (amount == amount_) return;
  amount_ = amount;
  OnValueChange();
}

void Guard::Charge(int percent) {
  amount_ = std::min(amount_ + Percent(percent, amount_), kMostStrength);  // `OnStateChange` tells this, too
  if (amount_ >= weaponMax_) max_ = amount_;
}

void Guard::StartRecovery(float time) {
  if (amount_ >= max_ || freeze_.Enabled() || IsGuarding()) return;
  gains_ = 0;
  recoveryTime_ = time;
  recovery_.Start(time);
}

void Guard::OnRecover() {
  Amount(amount_ + std::max(1, Percent(kGainPercent, max_)));
  if (amount_ >= max_) return;
  gains_ = std::min(gains_ + 1, static_cast<int>(std::size(kWaitShares)) - 1);
  recovery_.Start(recoveryTime_ * kWaitShares[gains_]);
}

void Guard::OnFreezeEnd() { StartRecovery(recoveryAfterFreeze_); }

}  // namespace game::player
