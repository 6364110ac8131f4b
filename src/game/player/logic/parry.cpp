#include "parry.h"

#include <algorithm>

#include "answer.h"
#include "engine/log.h"
#include "game/names/combat.h"

namespace game::player {

namespace {

// All times are in seconds.
constexpr float kBufferTime = 0.067f;  // after a parry, in which everything else is parried, too

constexpr float kGauge = 0.84f;
constexpr float kWithGift = 1.2f;    // times the gauge, to which each level of the gift has added a second
constexpr float kExhausted = 9.28f;  // until an emptied gauge is full again

}  // namespace

bool FlickParry::Parry(float effectTime, float delayTime) {
  if (IsDelaying()) return false;
  thrustWindow_.Start(ParryTime(AttackElement::THRUST, effectTime));
  window_.Start(ParryTime(AttackElement::SLASH, effectTime));
  blowWindow_.Start(ParryTime(AttackElement::BLOW, effectTime));
  delay_.Start(delayTime);
  OnStart();
  return true;
}

/// Nobody parries a `BLADE`, the thin cut of a katana: the check of the data sees to it that none comes here.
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
  if (left_ < length_) recovery_.Start(recoveryTime);  // soon: changing weapons spares the wait for an emptied gauge
  if (active) OnStateChange();
}

bool HeldParry::Start(int giftLevel, bool charged) {
  if (IsActive() || left_ <= 0) return false;
  successCount_ = 0;
  float length = giftLevel > 0 ? (static_cast<float>(giftLevel) + kGauge) * kWithGift : kGauge;
  if (charged) length *= 2;
  left_ = left_ / length_ * length;  // as full as it was
  length_ = length;
  recovery_.Stop();
  Enable();
  OnStateChange();
  return true;
}

void HeldParry::Release(float recoveryTime) {
  if (!IsActive()) return;
  Disable();
  recovery_.Start(recoveryTime);
  OnStateChange();
}

void HeldParry::Succeed() {
  ++successCount_;
  left_ = length_;
  recovery_.Stop();
  OnRefill();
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
  OnRefill();
}

}  // namespace game::player
