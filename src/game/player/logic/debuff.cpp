#include "debuff.h"

#include <algorithm>

namespace game::player {

namespace {

constexpr int kDurable = 100;
constexpr int kDurableMax = 999;
constexpr float kResistance = 1.5f;
constexpr int kDeepSleep = 2;  // ticks in which no hit wakes

}  // namespace

DebuffElement::DebuffElement(float updateTime, int times) : updateTime_(updateTime), times_(times) {
  tick_.OnEnd.To<&DebuffElement::AfterTick>(*this);
}

bool DebuffElement::Gather(int value) {
  if (IsActive() || value <= 0 || durable_ <= 0) return false;
  const int sum = store_ + value;
  const int store = std::min(sum, durable_);
  if (store == store_) return false;
  store_ = store;
  if (sum < durable_) {
    OnStoreChange();
    return false;
  }
  count_ = 0;
  tick_.Start(updateTime_);
  OnActiveChange();
  return true;
}

void DebuffElement::AfterTick() {
  if (++count_ < times_) {
    tick_.Start(updateTime_);
    OnTick();
    return;
  }
  if (durable_ > 0) durable_ = std::min(engine::Nearest(static_cast<float>(durable_) * kResistance), kDurableMax);
  store_ = 0;
  OnActiveChange();
}

void DebuffElement::Cancel() {
  store_ = 0;
  CancelKeepingStore();
}

void DebuffElement::CancelKeepingStore() {
  if (!IsActive()) return;
  tick_.Stop();
  OnActiveChange();
}

void Debuff::FollowWeapon() {
  for (DebuffElement* element : {&Poison, &Sleep, &BearTrap, &ChainBind}) element->DurableValue(kDurable);
}

bool Debuff::Gather(int poison, int sleep, int bearTrap, int chainBind) {
  if (Poison.Gather(poison) || Sleep.Gather(sleep) || BearTrap.Gather(bearTrap)) return true;
  if (!ChainBind.IsActive() && chainBind > 0) selfRecover_ = false;
  return ChainBind.Gather(chainBind);
}

void Debuff::OnDamage() {
  if (Sleep.Count() >= kDeepSleep) Sleep.CancelKeepingStore();
}

void Debuff::End() {
  for (DebuffElement* element : {&Poison, &Sleep, &BearTrap, &ChainBind}) element->Cancel();
}

void Debuff::BreakChain() {
  if (!ChainBind.IsActive()) return;
  selfRecover_ = true;
  ChainBind.Cancel();
}

}  // namespace game::player
