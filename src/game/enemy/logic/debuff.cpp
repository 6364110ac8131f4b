#include "debuff.h"

#include <algorithm>

#include "game/names/combat.h"
#include "hp.h"

namespace game::enemy {

constexpr int kPoisonCapacity = 6;
constexpr int kPoisonDamage = 8;
constexpr float kPoisonTick = 1.28f;  // seconds, like all times here
constexpr float kShortestPoisonTick = 0.1f;

constexpr float kSleepTick = 2;
constexpr float kDeepSleep = 2;
constexpr float kAwakeDelay = 0.64f;
constexpr int kSleepForHours = 3600;  // ticks
constexpr int kMostSleepCapacity = 9999;
constexpr int kMostHoldCapacity = 999;

void Store::Load(int capacity) {
  current_ = 0;
  capacity_ = capacity;
}

bool Store::Add(int value) {
  if (value < 1 || IsFull()) return false;
  current_ = std::min(current_ + value, capacity_);
  return true;
}

void Store::GainResistance(float times, int most) {
  if (capacity_ <= 0) return;
  current_ = 0;
  capacity_ = std::clamp(engine::Nearest(static_cast<float>(capacity_) * times), 1, most);
}

void Poison::Load() {
  damageFactor_ = 1;
  timesPoisoned_ = 0;
  store_.Load(kPoisonCapacity);
  tick_.Stop();
}

void Poison::Gather(int storeValue, int totalDamage, int resistPercent, int speedPercent) {
  if (IsActive() || resistPercent < 1 || !store_.Add(storeValue)) return;
  if (!store_.IsFull()) return OnStoreChange();
  count_ = 0;
  times_ = CountTicks(totalDamage, resistPercent);
  tick_.Start(std::max(kShortestPoisonTick, kPoisonTick / std::max(1.f, static_cast<float>(speedPercent) / 100)));
  OnActiveChange();
}

int Poison::CountTicks(int totalDamage, int resistPercent) const {
  const auto usual = static_cast<float>(totalDamage / kPoisonDamage);  // whole ticks
  int count = engine::Nearest(usual / (static_cast<float>(resistPercent) / 100));
  for (int i = 0; i < timesPoisoned_; ++i) count = engine::Nearest(static_cast<float>(count) * 0.5f);
  return std::max(1, count);
}

void Poison::AfterTick() {
  if (++count_ < times_) {  // the last tick only ends it, so a single one does no harm
    tick_.Start(tick_.Length());
    hp_.Hurt(kPoisonDamage * damageFactor_, HPCause::DAMAGE_DOT_POISON);
    OnTick();
    return;
  }
  ++timesPoisoned_;
  store_.Empty();
  OnActiveChange();
}

float Poison::Length() const { return static_cast<float>(times_) * kPoisonTick; }

void Sleep::Load(int capacity, int ticks) {
  usualTimes_ = ticks;
  damagePercent_ = 0;
  store_.Load(capacity);
  tick_.Stop();
  deepSleep_.Stop();
  delay_.Stop();
}

void Sleep::Gather(int storeValue, int damagePercent) {
  if (IsActive() || !store_.Add(storeValue)) return;
  if (!store_.IsFull()) return OnStoreChange();
  damagePercent_ = damagePercent;
  deepSleep_.Start(kDeepSleep);
  Start(usualTimes_);
  OnActiveChange();
}

void Sleep::SleepUntilMet() {
  if (!IsActive()) Start(kSleepForHours);
}

void Sleep::Start(int times) {
  count_ = 0;
  times_ = times;
  tick_.Start(kSleepTick);
}

void Sleep::Wake() {
  if (!tick_.Enabled() || deepSleep_.Enabled()) return;
  tick_.Stop();
  End();
  delay_.Start(kAwakeDelay);  // its bar is gone and it gets up, but does nothing yet
}

void Sleep::AfterTick() {
  if (++count_ >= times_) return End();
  tick_.Start(kSleepTick);
  OnTick();
}

void Sleep::End() {
  store_.GainResistance(2, kMostSleepCapacity);
  OnActiveChange();
}

float Sleep::Length() const { return kSleepTick * static_cast<float>(times_); }

void Hold::Load(int capacity, float seconds) {
  store_.Load(capacity);
  seconds_ = seconds;
  timer_.Stop();
}

void Hold::Gather(int storeValue) {
  if (IsActive() || !store_.Add(storeValue) || !store_.IsFull()) return;
  timer_.Start(seconds_);
  OnActiveChange();
}

void Hold::OnEnd() {
  store_.GainResistance(1.5f, kMostHoldCapacity);
  OnActiveChange();
}

}  // namespace game::enemy
