#include "parry.h"

#include <algorithm>

#include "answer.h"
#include "engine/log.h"

namespace game::player {

namespace {

constexpr float kShortest = 0.0167f;
constexpr float kBufferTime = 0.067f;

constexpr float kGauge = 0.84f;
constexpr float kStillParryTime = 1.2f;
constexpr float kExhausted = 9.28f;  // until an emptied gauge is full again
constexpr int kCountMax = 99;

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
  if (rest_ < length_) recovery_.Start(recoveryTime);
  if (active) OnStateChange();
}

bool HeldParry::Start(int giftLevel, bool charged) {
  if (IsActive() || rest_ <= 0) return false;
  successCount_ = 0;
  float length = giftLevel > 0 ? (static_cast<float>(giftLevel) + kGauge) * kStillParryTime : kGauge;
  if (charged) length *= 2;
  rest_ = rest_ >= length_ ? length : rest_ / length_ * length;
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
  successCount_ = std::min(successCount_ + 1, kCountMax);
  rest_ = length_;
  recovery_.Stop();
  OnHealing();
}

void HeldParry::OnFrame(float seconds) {
  rest_ = std::max(rest_ - seconds, 0.f);
  if (rest_ > 0) return;
  Disable();
  recovery_.Start(kExhausted);
  OnStateChange();
}

void HeldParry::OnRecovered() {
  rest_ = length_;
  OnHealing();
}

}  // namespace game::player
