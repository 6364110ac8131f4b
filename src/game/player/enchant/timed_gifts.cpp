#include "timed_gifts.h"

#include "engine/number.h"
#include "game/player/model/hp.h"
#include "game/player/model/player_parts.h"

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
  timer_ = timeLength_;
  Disable();
  if (EnchantedCount() > 0) Notice();
}

void TimedGift::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ + engine::kSlack >= timeLength_) OnTimeOver();
}

void Spell::Start() {
  if (EnchantedCount() > 0) Begin();
}

void Spell::Stop() {
  if (Enabled()) End();
}

void JustGuard::OnActivateGuard(bool isActive) {
  if (EnchantedCount() == 0 || (isActive && Enabled())) return;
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

Meal::Meal(EnchantVariantStates& states, Enchant id) : TimedGift(states, id) { timeLength_ = Seconds(); }

Charge::Charge(EnchantVariantStates& states, Enchant id) : TimedGift(states, id) {
  timeLength_ = Seconds();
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

bool Endure::IsActive() const { return EnchantedCount() > 0 && Player().HP.Current() >= 2 && !Enabled(); }

void Endure::ConsumeEndure() {
  if (IsActive()) Begin();
}

void Endure::OnHPChange() {
  if (EnchantedCount() > 0) Notice();
}

void Endure::OnWeapon() {
  TimedGift::OnWeapon();
  timer_ = std::min(timer_, double{timeLength_});
  if (EnchantedCount() > 0 && timer_ < timeLength_) {
    Enable();
  } else {
    Disable();
  }
}

void DangerSpeed::OnDodge() {
  if (EnchantedCount() == 0) return;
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
