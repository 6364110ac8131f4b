#include "debuff.h"

#include <algorithm>

namespace game::player {

namespace {

constexpr int kFirstCapacity = 100;
constexpr int kMostCapacity = 999;
constexpr float kCapacityGrowth = 1.5f;
constexpr int kDeepSleep = 2;  // ticks in which no hit wakes him

}  // namespace

DebuffElement::DebuffElement(float tickTime, int mostTicks) : tickTime_(tickTime), mostTicks_(mostTicks) {
  tick_.OnEnd.To<&DebuffElement::AfterTick>(*this);
}

bool DebuffElement::Gather(int value) {
  if (IsActive() || value <= 0 || store_ == capacity_) return false;  // full: a hit has woken him
  store_ = std::min(store_ + value, capacity_);
  if (store_ < capacity_) return false;
  ticks_ = 0;
  tick_.Start(tickTime_);
  OnActiveChange();
  return true;
}

void DebuffElement::AfterTick() {
  if (++ticks_ < mostTicks_) {
    tick_.Start(tickTime_);
    OnTick();
    return;
  }
  capacity_ = std::min(engine::Nearest(static_cast<float>(capacity_) * kCapacityGrowth), kMostCapacity);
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

/// What has gathered stays. Where it is more than a store holds now, the next dose works at once; where it is just as
/// much, no dose counts until he dies.
void Debuff::FollowWeapon() {
  for (DebuffElement* element : {&Poison, &Sleep, &BearTrap, &ChainBind}) element->Capacity(kFirstCapacity);
}

void Debuff::Gather(int poison, int sleep, int bearTrap, int chainBind) {
  if (Poison.Gather(poison) || Sleep.Gather(sleep) || BearTrap.Gather(bearTrap)) return;
  if (!ChainBind.IsActive() && chainBind > 0) hasBrokenChain_ = false;
  ChainBind.Gather(chainBind);
}

void Debuff::OnDamage() {
  if (Sleep.Ticks() >= kDeepSleep) Sleep.CancelKeepingStore();
}

void Debuff::End() {
  for (DebuffElement* element : {&Poison, &Sleep, &BearTrap, &ChainBind}) element->Cancel();
}

void Debuff::BreakChain() {
  if (!ChainBind.IsActive()) return;
  hasBrokenChain_ = true;
  ChainBind.Cancel();
}

}  // namespace game::player
