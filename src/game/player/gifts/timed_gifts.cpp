#include "timed_gifts.h"

#include "game/player/logic/hp.h"
#include "gifts.h"

namespace game::player {

constexpr float kTenth = 0.1f;  // of a second

void TimedGift::Begin() {
  timer_ = 0;
  Enable();
  ReportChange();
}

void TimedGift::End() {
  timer_ = 0;
  Disable();
  ReportChange();
}

void TimedGift::Fill() {
  timer_ = seconds_;
  Disable();
  if (Level() > 0) ReportChange();  // a charge fills without its gift, too, but then has no bar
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

void JustGuard::FollowGuard(bool isUp) {
  if (!isUp) return Stop();
  if (!Enabled()) Start();
}

void JustGuard::OnLevelRead() {
  Spell::OnLevelRead();
  timer_ = 0;
}

Meal::Meal(Gifts& gifts, Gift id) : TimedGift(gifts, id) { seconds_ = Seconds(); }

Charge::Charge(Gifts& gifts, Gift id) : TimedGift(gifts, id) {
  seconds_ = Seconds();
  Enable();  // it gathers also while the weapon in the hand has no such gift
}

void Charge::Consume() {
  if (!HasCharge()) return;
  hasCharge_ = false;
  Begin();
}

void Charge::OnTimeOver() {
  hasCharge_ = true;
  Fill();
}

void Charge::OnLevelRead() {
  TimedGift::OnLevelRead();
  Enable();  // a full one is full again at once, unless this weapon takes longer
}

/// It can't save the last hit point itself.
bool Endure::IsActive() const { return Level() > 0 && gifts_.HP.Current() >= 2 && !Enabled(); }

void Endure::Consume() { Begin(); }

void Endure::FollowHP() {
  if (Level() > 0) ReportChange();  // with the last hit point it no longer works
}

void Endure::OnLevelRead() {
  TimedGift::OnLevelRead();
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
  passedTenths_ = 0;
  Enable();
  ReportChange();
}

void DangerSpeed::Stop() {
  if (!Enabled()) return;
  Disable();
  ReportChange();
}

void DangerSpeed::OnFrame(float) {
  timer_ += engine::Loop::Current().RealDelta();
  if (timer_ + engine::kSlack < kTenth) return;
  timer_ -= kTenth;
  if (++passedTenths_ >= tenths_) Disable();
  ReportChange();
}

void DangerSpeed::OnLevelRead() {
  tenths_ = engine::Nearest(Seconds() / kTenth);
  Disable();  // another weapon, a meal or a wash ends it
}

}  // namespace game::player
