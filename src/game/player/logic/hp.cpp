#include "hp.h"

#include <algorithm>
#include <utility>

#include "game/names/combat.h"
#include "game/player/items/item_box.h"

namespace game::player {

constexpr int kMostHP = 999;

void HP::FollowWeapon(int current, int max) {
  if (current_ <= 0) return KeepInWeapon();
  Initialize(std::max(current, 1), max);
}

void HP::Initialize(int current, int max) {
  max_ = std::min(max, kMostHP);
  current_ = previous_ = std::min(current, max_);
  KeepInWeapon();
  OnLoad();
}

void HP::KeepInWeapon() {
  ItemData& weapon = bag_.InHand().ItemData;
  weapon.HP(current_, weapon.OverHeal());
}

void HP::Hurt(int amount, HPCause cause, float numberScale, int enemyIndex, bool bySoot) {
  if (amount <= 0 || current_ <= 0) return;
  enemyIndex_ = enemyIndex;
  isStruckBySoot_ = bySoot;
  Change(-amount, cause, numberScale);
}

void HP::Heal(int amount, HPCause cause) {
  if (amount <= 0 || current_ <= 0) return;
  Change(amount, cause, 1);
}

void HP::Change(int change, HPCause cause, float numberScale) {
  const int value = std::clamp(current_ + change, 0, max_);
  if (value == current_) return;
  previous_ = std::exchange(current_, value);
  KeepInWeapon();
  cause_ = cause;
  shownNumber_ = change;
  numberScale_ = numberScale;
  if (current_ <= 0) OnDead();
  OnHPChange();
}

void HP::StartInvincible(float seconds, InvincibleKind category) {
  if (seconds <= 0) return;
  invincibleCategory_ = category;
  invincible_.Start(seconds);  // instead of one that still runs, even if that would last longer
  OnInvincible();
}

}  // namespace game::player
