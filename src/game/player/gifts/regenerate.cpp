#include "regenerate.h"

#include <algorithm>

#include "game/names/gift.h"
#include "game/player/items/inventory.h"
#include "game/player/logic/hp.h"

namespace game::player {

namespace {

constexpr float kFirstTick = 2.88f;
constexpr float kShortestTick = 0.1333f;
constexpr float kFaster = 0.9f;
constexpr int kPercentInTick = 1;  // of the player's HP,
constexpr int kMostInTick = 3;     // but no more hit points than this
constexpr int kDrainPercent = 10;

}  // namespace

Regenerate::Regenerate(Gifts& states, PlayerParts& player) : HeldGift(states, Gift::REGEN), player_(player) {}

void Regenerate::FollowWeapon() {
  const auto& item = player_.Inventory.InHand().ItemData;
  const int regen = item.LevelOf(Gift::REGEN);
  const int drain = item.LevelOf(Gift::DRAIN);
  if (regen == regen_ && drain == drain_) return;
  regen_ = regen;
  drain_ = drain;
  Drop();
}

void Regenerate::OnDamage(int lostHP) {
  if (regen_ == 0 || lostHP <= 0) return;
  Activate(std::max(engine::Percent(FindGiftRow(ID())->Value[static_cast<std::size_t>(regen_)], lostHP), 1));
}

void Regenerate::OnHit(int damage) {
  if (damage > 0 && drain_ > 0) Gain(std::max(engine::Percent(kDrainPercent, damage), 1));
}

void Regenerate::Gain(int gain) {
  const int missing = player_.HP.Max() - player_.HP.Current();
  if (missing > 0) Activate(std::min(gain, missing));
}

void Regenerate::Activate(int value) {
  if (value <= 0) return;
  if (!IsActive()) {
    hpMax_ = player_.HP.Max();
    restMax_ = 0;
  }
  rest_ = std::min(rest_ + value, hpMax_);
  restMax_ = std::max(restMax_, rest_);
  if (!Enabled()) timer_ = 0;
  seconds_ = kFirstTick;
  Enable();
  Notice();
}

void Regenerate::FollowHP() {
  const auto& hp = player_.HP;
  if (IsActive() && hp.Previous() < hp.Current() && hp.Current() >= hp.Max()) Drop();
}

void Regenerate::Drop() {
  rest_ = restMax_ = hpMax_ = 0;
  Disable();
  Notice();
}

void Regenerate::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ < seconds_) return;
  timer_ = 0;
  seconds_ = std::max(seconds_ * kFaster, kShortestTick);
  Pay();
}

void Regenerate::Pay() {
  const int heal = std::min(std::clamp(engine::Percent(kPercentInTick, hpMax_), 1, kMostInTick), rest_);
  rest_ -= heal;
  const bool over = rest_ == 0;
  player_.HP.Heal(heal, HPCause::HEAL_REGEN, 1);  // which may drop the rest
  if (over) {
    Drop();
  } else {
    Notice();
  }
}

}  // namespace game::player
