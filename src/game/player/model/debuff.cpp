#include "debuff.h"

#include <algorithm>

#include "engine/number.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Debuff {

namespace {

constexpr int kDurable = 100;
constexpr int kDurableMax = 999;
constexpr float kResistance = 1.5f;
constexpr int kDeepSleep = 2;  // ticks in which no hit wakes

}  // namespace

Element::Element(float updateTimeLength, int updateCountLength)
    : updateTimeLength_(updateTimeLength), updateCountLength_(updateCountLength) {
  tick_.OnEnd.To<&Element::Event_Tick>(*this);
}

bool Element::SetStore(int value) {
  if (IsActive() || value <= 0 || durable_ <= 0) return false;
  const int sum = store_ + value;
  const int store = std::min(sum, durable_);
  if (store == store_) return false;
  store_ = store;
  if (sum < durable_) {
    OnUpdateStore();
    return false;
  }
  count_ = 0;
  tick_.Start(updateTimeLength_);
  OnUpdateActive();
  return true;
}

void Element::Event_Tick() {
  if (++count_ < updateCountLength_) {
    tick_.Start(updateTimeLength_);
    OnUpdateDamage();
    return;
  }
  if (durable_ > 0) durable_ = std::min(engine::Nearest(static_cast<float>(durable_) * kResistance), kDurableMax);
  store_ = 0;
  OnUpdateActive();
}

void Element::SetCancel() {
  store_ = 0;
  SetCancel_KeepStore();
}

void Element::SetCancel_KeepStore() {
  if (!IsActive()) return;
  tick_.Stop();
  OnUpdateActive();
}

void Debuff::SetSync_UpdateEquip() {
  for (Element* element : {&Poison, &Sleep, &BearTrap, &ChainBind}) element->DurableValue(kDurable);
}

bool Debuff::SetStore(int poison, int sleep, int bearTrap, int chainBind) {
  if (Poison.SetStore(poison) || Sleep.SetStore(sleep) || BearTrap.SetStore(bearTrap)) return true;
  if (!ChainBind.IsActive() && chainBind > 0) selfRecover_ = false;
  return ChainBind.SetStore(chainBind);
}

void Debuff::SetSync_OnDamage_CancelSleep() {
  if (Sleep.Count() >= kDeepSleep) Sleep.SetCancel_KeepStore();
}

void Debuff::SetSync_AttackStart_ChainBindSelfRecover() {
  if (!ChainBind.IsActive()) return;
  selfRecover_ = true;
  ChainBind.SetCancel();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Debuff
