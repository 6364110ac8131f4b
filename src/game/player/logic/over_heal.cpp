#include "over_heal.h"

#include <algorithm>

#include "engine/log.h"
#include "game/player/items/item_box.h"
#include "hp.h"

namespace game::player {

namespace {

constexpr float kFirstWait = 2.24f;  // seconds, in addition to the first period
constexpr float kPeriod = 1.5f;      // seconds between two parts
constexpr int kPercent = 5;          // each part: so much of the full HP,
constexpr int kExtra = 10;           // and so many hit points more

}  // namespace

OverHeal::OverHeal(const HP& hp, Inventory& bag) : hp_(hp), bag_(bag) { tick_.OnEnd.To<&OverHeal::AfterTick>(*this); }

void OverHeal::Keep(int value) {
  now_ = value;
  ItemData& weapon = bag_.InHand().ItemData;
  weapon.HP(weapon.HP(), value);
  OnValueChange();
}

void OverHeal::FollowWeapon(int stored) {
  now_ = stored;
  max_ = hp_.Max();
  FollowHP();
  OnValueChange();
}

void OverHeal::FollowHP() {
  const bool hurt = hp_.Current() > 0 && hp_.Current() < hp_.Max();
  if (hurt && now_ > 0) {
    // Each change of his HP begins the wait anew, but only the first one is long.
    tick_.Start(tick_.Enabled() ? kPeriod : kFirstWait + kPeriod);
  } else {
    tick_.Stop();
  }
}

void OverHeal::Gain(int value) {
  if (now_ < max_) Keep(std::min(now_ + value, max_));
}

int OverHeal::Consume() {
  const int missing = hp_.Max() - hp_.Current();
  if (missing <= 0) return 0;
  const int heal = std::min({missing, engine::Percent(kPercent, hp_.Max()) + kExtra, now_});
  Keep(now_ - heal);
  engine::LogInformation("UpdateOH = ", now_);
  return heal;
}

void OverHeal::AfterTick() {
  tick_.Start(kPeriod);  // first: the healing looks whether it runs
  OnTick();
}

}  // namespace game::player
