#include "regenerate.h"

#include <algorithm>

#include "game/names/combat.h"
#include "game/names/gift.h"
#include "game/player/items/item_box.h"
#include "game/player/logic/hp.h"
#include "gifts.h"

namespace game::player {

namespace {

constexpr float kFirstWait = 2.88f;  // seconds before the first sum; each further wait is shorter by a factor
constexpr float kShortestWait = 0.1333f;
constexpr float kWaitFactor = 0.9f;
constexpr int kSumPercent = 1;     // of the player's full HP
constexpr int kMostInSum = 3;      // hit points
constexpr int kDrainPercent = 10;  // of the damage, however many copies the weapon has

}  // namespace

void Regenerate::FollowWeapon() {
  const auto& item = gifts_.Bag.InHand().ItemData;
  const int regen = item.LevelOf(ID());
  const int drain = item.LevelOf(Gift::DRAIN);
  if (regen == Level() && drain == drain_) return;  // else the reserve is lost
  Level(regen);
  drain_ = drain;
  Empty();
}

void Regenerate::OnDamage(int lostHP) {
  if (Level() == 0 || lostHP <= 0) return;
  Add(std::max(engine::Percent(Value(), lostHP), 1));
}

void Regenerate::OnHit(int damage) {
  if (drain_ == 0) return;
  const int missing = gifts_.HP.Max() - gifts_.HP.Current();
  Add(std::min(std::max(engine::Percent(kDrainPercent, damage), 1), missing));
}

void Regenerate::Add(int value) {
  if (value <= 0) return;
  if (!IsActive()) {
    maxHP_ = gifts_.HP.Max();
    most_ = 0;
  }
  left_ = std::min(left_ + value, maxHP_);
  most_ = std::max(most_, left_);
  if (!Enabled()) timer_ = 0;  // else the wait that has begun counts
  seconds_ = kFirstWait;       // whatever comes in slows it down again
  Enable();
  ReportChange();
}

/// A heal that makes him whole ends it. A weapon with which he is whole already does not.
void Regenerate::FollowHP() {
  const auto& hp = gifts_.HP;
  if (IsActive() && hp.Previous() < hp.Current() && hp.Current() >= hp.Max()) Empty();
}

void Regenerate::Empty() {
  left_ = most_ = maxHP_ = 0;
  Disable();
  ReportChange();
}

void Regenerate::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ < seconds_) return;
  timer_ = 0;
  seconds_ = std::max(seconds_ * kWaitFactor, kShortestWait);
  Pay();
}

void Regenerate::Pay() {
  const int heal = std::min(std::clamp(engine::Percent(kSumPercent, maxHP_), 1, kMostInSum), left_);
  left_ -= heal;
  gifts_.HP.Heal(heal, HPCause::HEAL_REGEN);  // which empties the reserve when the player is unhurt now
  if (left_ == 0) {
    Empty();
  } else {
    ReportChange();
  }
}

}  // namespace game::player
