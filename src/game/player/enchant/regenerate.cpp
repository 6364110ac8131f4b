#include "regenerate.h"

#include <algorithm>

#include "engine/number.h"
#include "game/player/model/player_parts.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

namespace {

constexpr float kFirstTick = 2.88f;
constexpr float kShortestTick = 0.1333f;
constexpr float kFaster = 0.9f;
constexpr int kPercentInTick = 1;  // of the player's HP,
constexpr int kMostInTick = 3;     // but no more hit points than this
constexpr int kDrainPercent = 10;

}  // namespace

Regenerate::Regenerate(EnchantVariantStates& states, PlayerParts& player)
    : Gift(states, ENUM::Enchant::REGEN), player_(player) {}

void Regenerate::SetUpdateEquip() {
  const auto& item = player_.Inventory.ItemBox_MAIN().ItemData;
  const int regen = item.ToHasValue(ENUM::Enchant::REGEN);
  const int drain = item.ToHasValue(ENUM::Enchant::DRAIN);
  if (regen == regen_ && drain == drain_) return;
  regen_ = regen;
  drain_ = drain;
  Drop();
}

void Regenerate::SetSync_OnDamage(int lostHP) {
  if (regen_ == 0 || lostHP <= 0) return;
  Activate(std::max(engine::Percent(FindRow(ID())->Value[static_cast<std::size_t>(regen_)], lostHP), 1));
}

void Regenerate::SetSync_OnHit(int damage) {
  if (damage > 0 && drain_ > 0) SetGainRegenerate(std::max(engine::Percent(kDrainPercent, damage), 1));
}

void Regenerate::SetGainRegenerate(int gain) {
  const int missing = player_.HP.HP_MAX() - player_.HP.HP_Current();
  if (missing > 0) Activate(std::min(gain, missing));
}

void Regenerate::Activate(int value) {
  if (value <= 0) return;
  if (!IsActive()) {
    hpMax_ = player_.HP.HP_MAX();
    restMax_ = 0;
  }
  rest_ = std::min(rest_ + value, hpMax_);
  restMax_ = std::max(restMax_, rest_);
  if (!Enabled()) timer_ = 0;
  timeLength_ = kFirstTick;
  Enable();
  Notice();
}

void Regenerate::SetSync_UpdateHP() {
  const auto& hp = player_.HP;
  if (IsActive() && hp.HP_Previous() < hp.HP_Current() && hp.HP_Current() >= hp.HP_MAX()) Drop();
}

void Regenerate::Drop() {
  rest_ = restMax_ = hpMax_ = 0;
  Disable();
  Notice();
}

void Regenerate::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ < timeLength_) return;
  timer_ = 0;
  timeLength_ = std::max(timeLength_ * kFaster, kShortestTick);
  Pay();
}

void Regenerate::Pay() {
  const int heal = std::min(std::clamp(engine::Percent(kPercentInTick, hpMax_), 1, kMostInTick), rest_);
  rest_ -= heal;
  const bool over = rest_ == 0;
  player_.HP.SetHeal(heal, ENUM::HP_UpdateFactor::HEAL_REGEN, 1);  // which may drop the rest
  if (over) {
    Drop();
  } else {
    Notice();
  }
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant
