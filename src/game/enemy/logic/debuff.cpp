#include "debuff.h"

#include <algorithm>

#include "engine/number.h"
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
constexpr int kEncountSleepCount = 3600;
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
  countLength_ = CountLength(totalDamage, resistPercent);
  tick_.Start(std::max(kShortestPoisonTick, kPoisonTick / std::max(1.f, static_cast<float>(speedPercent) / 100)));
  OnActiveChange();
  return true;
}

int Poison::CountLength(int totalDamage, int resistPercent) const {
  int count = totalDamage / kPoisonDamage;
  if (resistPercent != 100) {
    count = std::max(1, engine::Nearest(static_cast<float>(count) / (static_cast<float>(resistPercent) / 100)));
  }
  if (gainResistCount_ == 0) return count;
  for (int i = 0; i < gainResistCount_; ++i) count = engine::Nearest(static_cast<float>(count) * 0.5f);
  return std::max(1, count);
}

void Poison::AfterTick() {
  if (++count_ < countLength_) {
    tick_.Start(tick_.Length());
    hp_.Hurt(PoisonDamage(), HP_UpdateFactor::DAMAGE_DOT_POISON, 1);
    OnTick();
    return;
  }
  gainResistCount_ = std::min(99, gainResistCount_ + 1);
  store_.Empty();
  OnActiveChange();
}

void Poison::DamageFactor(int value) { damageFactor_ = std::clamp(value, 1, 9999); }

int Poison::PoisonDamage() const { return IsActive() ? kPoisonDamage * damageFactor_ : 0; }

float Poison::ActiveTimeLength() const { return static_cast<float>(countLength_) * kPoisonTick; }

void Sleep::LoadEnemy(int durable, int countLength) {
  sleepCountLength_ = countLength;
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
  Start(sleepCountLength_);
  OnActiveChange();
  return true;
}

void Sleep::SleepUntilMet() {
  if (IsActive()) return;
  buffer_.Stop();
  Start(kEncountSleepCount);
}

void Sleep::Start(int countLength) {
  count_ = 0;
  countLength_ = countLength;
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
  if (++count_ >= countLength_) return End();
  tick_.Start(kSleepTick);
  OnTick();
}

void Sleep::End() {
  store_.GainResistance(2, kMostSleepDurable);
  OnActiveChange();
}

float Sleep::TimeLength() const { return kSleepTick * static_cast<float>(countLength_); }

void Hold::Initialize(int durable, float timeLength) {
  store_.Load(durable);
  timeLength_ = timeLength;
  timer_.Stop();
}

bool Hold::Gather(int storeValue) {
  if (IsActive() || !store_.Add(storeValue) || !store_.IsFull()) return false;
  timer_.Start(timeLength_);
  OnActiveChange();
  return true;
}

void Hold::OnEnd() {
  store_.GainResistance(1.5f, kMostHoldDurable);
  OnActiveChange();
}

}  // namespace game::enemy
