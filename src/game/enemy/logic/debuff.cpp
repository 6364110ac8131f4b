#include "debuff.h"

#include <algorithm>

#include "game/names/combat.h"

namespace game::enemy {

namespace {

constexpr int kPoisonDurable = 6;
constexpr int kPoisonDamage = 8;
constexpr float kPoisonTick = 1.28f;
constexpr float kShortestPoisonTick = 0.1f;

constexpr float kSleepTick = 2;
constexpr float kSleepBuffer = 2;
constexpr float kAwakeDelay = 0.64f;
constexpr int kWaitingSleep = 3600;
constexpr int kMostSleepDurable = 9999;
constexpr int kMostHoldDurable = 999;

}  // namespace

void Store::Load(int durable) {
  current_ = 0;
  durable_ = durable;
}

bool Store::Add(int value) {
  if (value < 1 || durable_ <= 0 || IsFull()) return false;
  current_ = value < durable_ - current_ ? current_ + value : durable_;
  return true;
}

void Store::GainResistance(float times, int most) {
  if (durable_ <= 0) return;
  current_ = 0;
  durable_ = std::clamp(engine::Nearest(static_cast<float>(durable_) * times), 1, most);
}

void Poison::Load() {
  damageFactor_ = 1;
  gainResistCount_ = 0;
  store_.Load(kPoisonDurable);
  tick_.Stop();
}

bool Poison::Gather(int storeValue, int totalDamage, int resistPercent, int speedPercent) {
  if (IsActive() || resistPercent < 1 || !store_.Add(storeValue)) return false;
  if (!store_.IsFull()) {
    OnStoreChange();
    return false;
  }
  count_ = 0;
  times_ = CountTicks(totalDamage, resistPercent);
  tick_.Start(std::max(kShortestPoisonTick, kPoisonTick / std::max(1.f, static_cast<float>(speedPercent) / 100)));
  OnActiveChange();
  return true;
}

int Poison::CountTicks(int totalDamage, int resistPercent) const {
  int count = totalDamage / kPoisonDamage;
  if (resistPercent != 100) {
    count = std::max(1, engine::Nearest(static_cast<float>(count) / (static_cast<float>(resistPercent) / 100)));
  }
  if (gainResistCount_ == 0) return count;
  for (int i = 0; i < gainResistCount_; ++i) count = engine::Nearest(static_cast<float>(count) * 0.5f);
  return std::max(1, count);
}

void Poison::AfterTick() {
  if (++count_ < times_) {
    tick_.Start(tick_.Length());
    hp_.Hurt(PoisonDamage(), HPCause::DAMAGE_DOT_POISON, 1);
    OnTick();
    return;
  }
  gainResistCount_ = std::min(99, gainResistCount_ + 1);
  store_.Empty();
  OnActiveChange();
}

void Poison::DamageFactor(int value) { damageFactor_ = std::clamp(value, 1, 9999); }

int Poison::PoisonDamage() const { return IsActive() ? kPoisonDamage * damageFactor_ : 0; }

float Poison::Length() const { return static_cast<float>(times_) * kPoisonTick; }

void Sleep::LoadEnemy(int durable, int times) {
  sleepTimes_ = times;
  damagePercent_ = 0;
  store_.Load(durable);
  tick_.Stop();
  buffer_.Stop();
  delay_.Stop();
}

bool Sleep::Gather(int storeValue, int damagePercent) {
  if (IsActive() || !store_.Add(storeValue)) return false;
  if (!store_.IsFull()) {
    OnStoreChange();
    return false;
  }
  damagePercent_ = damagePercent;
  buffer_.Start(kSleepBuffer);
  Start(sleepTimes_);
  OnActiveChange();
  return true;
}

void Sleep::SleepUntilMet() {
  if (IsActive()) return;
  buffer_.Stop();
  Start(kWaitingSleep);
}

void Sleep::Start(int times) {
  count_ = 0;
  times_ = times;
  tick_.Start(kSleepTick);
}

void Sleep::WakeByDamage() {
  if (!IsActive() || buffer_.Enabled()) return;
  if (tick_.Enabled()) {
    tick_.Stop();
    End();
  }
  if (!delay_.Enabled()) delay_.Start(kAwakeDelay);
}

void Sleep::AfterTick() {
  if (++count_ >= times_) return End();
  tick_.Start(kSleepTick);
  OnTick();
}

void Sleep::End() {
  store_.GainResistance(2, kMostSleepDurable);
  OnActiveChange();
}

float Sleep::Length() const { return kSleepTick * static_cast<float>(times_); }

void Hold::Initialize(int durable, float seconds) {
  store_.Load(durable);
  seconds_ = seconds;
  timer_.Stop();
}

bool Hold::Gather(int storeValue) {
  if (IsActive() || !store_.Add(storeValue) || !store_.IsFull()) return false;
  timer_.Start(seconds_);
  OnActiveChange();
  return true;
}

void Hold::OnEnd() {
  store_.GainResistance(1.5f, kMostHoldDurable);
  OnActiveChange();
}

}  // namespace game::enemy
