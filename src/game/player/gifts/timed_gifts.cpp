#include "timed_gifts.h"

#include "game/player/logic/hp.h"

namespace game::player {

constexpr float kTick = 0.1f;

void TimedGift::Begin() {
  timer_ = 0;
  Enable();
  Notice();
}

void TimedGift::End() {
  timer_ = 0;
  Disable();
  Notice();
}

void TimedGift::Fill() {
  timer_ = seconds_;
  Disable();
  if (Level() > 0) Notice();
}

void TimedGift::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ + engine::kSlack >= seconds_) OnTimeOver();
}

void Spell::Start() {
  if (Level() > 0) Begin();
}

void Spell::Stop() {
  if (Enabled()) End();
}

void JustGuard::OnActivateGuard(bool isActive) {
  if (Level() == 0 || (isActive && Enabled())) return;
  if (isActive) {
    Begin();
  } else {
    End();
  }
}

void JustGuard::OnWeapon() {
  Spell::OnWeapon();
  timer_ = 0;
}

Meal::Meal(Gifts& states, Gift id) : TimedGift(states, id) { seconds_ = Seconds(); }

Charge::Charge(Gifts& states, Gift id) : TimedGift(states, id) {
  seconds_ = Seconds();
  Enable();  // it gathers also while no weapon bears it
}

void Charge::Consume() {
  if (!IsHeld()) return;
  held_ = false;
  Begin();
}

void Charge::OnTimeOver() {
  held_ = true;
  Fill();
}

void Charge::OnWeapon() {
  TimedGift::OnWeapon();
  Enable();
}

bool Endure::IsActive() const { return Level() > 0 && Player().HP.Current() >= 2 && !Enabled(); }

void Endure::ConsumeEndure() {
  if (IsActive()) Begin();
}

void Endure::OnHPChange() {
  if (Level() > 0) Notice();
}

void Endure::OnWeapon() {
  TimedGift::OnWeapon();
  timer_ = std::min(timer_, double{seconds_});
  if (Level() > 0 && timer_ < seconds_) {
    Enable();
  } else {
    Disable();
  }
}

void DangerSpeed::OnDodge() {
  if (Level() == 0) return;
  timer_ = 0;
  count_ = 0;
  Enable();
  Notice();
}

void DangerSpeed::OnDamage() {
  if (!Enabled()) return;
  Disable();
  Notice();
}

void DangerSpeed::OnFrame(float) {
  timer_ += engine::Loop::Current().RealDelta();
  if (timer_ + engine::kSlack < kTick) return;
  timer_ -= kTick;
  if (++count_ >= length_) Disable();
  Notice();
}

void DangerSpeed::OnWeapon() {
  timer_ = 0;
  count_ = 0;
  length_ = engine::Nearest(Seconds() / kTick);
  Disable();
}

}  // namespace game::player
