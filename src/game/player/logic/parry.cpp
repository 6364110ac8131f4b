#include "parry.h"

#include <algorithm>

#include "answer.h"
#include "engine/log.h"
#include "game/names/combat.h"

namespace game::player {

namespace {

// All times are in seconds.
constexpr float kShortest = 0.0167f;
constexpr float kBufferTime = 0.067f;  // after a parry, in which everything else is parried, too

constexpr float kGauge = 0.84f;
constexpr float kPerLevel = 1.2f;    // of the gift that makes the gauge longer
constexpr float kExhausted = 9.28f;  // until an emptied gauge is full again

}  // namespace

bool FlickParry::Parry(float effectTime, float delayTime) {
  if (IsDelaying()) return false;
  thrustWindow_.Start(ParryTime(AttackElement::THRUST, effectTime));
  window_.Start(ParryTime(AttackElement::SLASH, effectTime));
  blowWindow_.Start(ParryTime(AttackElement::BLOW, effectTime));
  delay_.Start(std::max(delayTime, kShortest));
  OnStart();
  return true;
}

/// A `BLADE` never comes here: such blows ignore parries.
bool FlickParry::IsParried(AttackElement attackElement) const {
  if (buffer_.Enabled()) return true;
  switch (attackElement) {
    case AttackElement::THRUST: return thrustWindow_.Enabled();
    case AttackElement::BLOW: return blowWindow_.Enabled();
    case AttackElement::BLADE: engine::LogError("NotFoundAttackElement : ", attackElement); return false;
    default: return window_.Enabled();
  }
}

void FlickParry::Succeed() {
  for (engine::CountTimer* timer : {&thrustWindow_, &window_, &blowWindow_, &delay_}) timer->Stop();
  buffer_.Start(kBufferTime);
}

void HeldParry::FollowWeapon(float recoveryTime) {
  const bool active = IsActive();
  Disable();
  recovery_.Stop();
  if (left_ < length_) recovery_.Start(recoveryTime);  // on purpose shorter than the wait for an emptied gauge
  if (active) OnStateChange();
}

bool HeldParry::Start(int giftLevel, bool charged) {
  if (IsActive() || left_ <= 0) return false;
  successCount_ = 0;
  float length = giftLevel > 0 ? (static_cast<float>(giftLevel) + kGauge) * kPerLevel : kGauge;
  if (charged) length *= 2;
  left_ = left_ >= length_ ? length : left_ / length_ * length;  // as full as it was
  length_ = length;
  recovery_.Stop();
  Enable();
  OnStateChange();
  return true;
}

void HeldParry::Release(float recoveryTime) {
  const bool active = IsActive();
  Disable();
  recovery_.Start(recoveryTime);
  if (active) OnStateChange();
}

void HeldParry::Succeed() {
  ++successCount_;
  left_ = length_;
  recovery_.Stop();
  OnHealing();
}

void HeldParry::OnFrame(float seconds) {
  left_ = std::max(left_ - seconds, 0.f);
  if (left_ > 0) return;
  Disable();
  recovery_.Start(kExhausted);
  OnStateChange();
}

void HeldParry::OnRecovered() {
  left_ = length_;
  OnHealing();
}

}  // namespace game::player
