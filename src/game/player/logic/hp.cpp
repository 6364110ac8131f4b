#include "hp.h"

#include <algorithm>
#include <utility>

#include "game/player/items/inventory.h"

namespace game::player {

namespace {
constexpr int kLimit = 999;
}

void HP::Initialize(int savedHp, int hpMax) { Load(savedHp, hpMax); }

void HP::FollowWeapon(int newHP, int maxHP) {
  if (current_ > 0) Load(std::max(newHP, 1), maxHP);
}

void HP::Load(int current, int max) {
  max_ = std::min(max, kLimit);
  current_ = previous_ = std::min(current, max_);
  Keep();
  shownNumber_ = 0;
  viewScale_ = 1;
  factor_ = {};
  OnLoad();
}

void HP::Keep() {
  ItemData& weapon = bag_.InHand().ItemData;
  weapon.HP(current_, weapon.OverHeal());
}

bool HP::Hurt(int amount, HPCause factor, float numberScale, int enemyIndex, bool fromSootyMonster) {
  if (amount <= 0 || current_ <= 0) return false;
  enemyIndex_ = enemyIndex;
  fromSootyMonster_ = fromSootyMonster;
  return Change(-amount, factor, numberScale);
}

bool HP::Heal(int amount, HPCause factor, float numberScale) {
  if (amount <= 0 || current_ <= 0) return false;
  enemyIndex_ = -1;
  fromSootyMonster_ = false;
  return Change(amount, factor, numberScale);
}

bool HP::Change(int change, HPCause factor, float numberScale) {
  shownNumber_ = change;
  const int value = std::clamp(current_ + std::clamp(change, -kLimit, kLimit), 0, max_);
  if (value == current_) return false;
  previous_ = std::exchange(current_, value);
  Keep();
  factor_ = factor;
  viewScale_ = numberScale;
  const bool died = current_ <= 0;  // by this change, not by what a receiver does
  OnHPChange();
  if (died) OnDead();
  return true;
}

void HP::StartInvincible(float seconds, InvincibleKind category) {
  if (seconds <= 0) return;
  invincibleCategory_ = category;
  invincible_.Start(seconds);
  OnInvincibleChange();
}

}  // namespace game::player
