#pragma once

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/names/combat.h"
#include "game/player/logic/player_parts.h"

namespace game::player {

/// The player's hit points, which are those of the weapon in his hand, and the times in which no hit counts.
class HP {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnHPChange;
  engine::Event<> OnInvincibleChange;
  engine::Event<> OnDead;

  explicit HP(Inventory& bag) : bag_(bag) {}

  void Initialize(int savedHp, int hpMax);
  void FollowWeapon(int newHP, int maxHP);  ///< the dead stay dead
  void Revive() { Initialize(max_, max_); }

  bool Hurt(int amount, HPCause factor, float numberScale, int enemyIndex, bool fromSootyMonster);
  bool Heal(int amount, HPCause factor, float numberScale);

  void StartInvincible(float seconds, InvincibleKind category);
  void EndInvincible() { invincible_.Stop(); }
  void HoldInvincible() { StartInvincible(60, InvincibleKind::DEFAULT); }

  int Current() const { return current_; }
  int Previous() const { return previous_; }
  int Max() const { return max_; }
  int ShownNumber() const { return shownNumber_; }
  float NumberScale() const { return viewScale_; }
  HPCause Cause() const { return factor_; }
  int AttackerIndex() const { return enemyIndex_; }
  bool IsStruckBySootyMonster() const { return fromSootyMonster_; }
  float Share() const { return static_cast<float>(current_) / static_cast<float>(max_); }
  bool IsLow() const { return Share() <= kDangerShare; }
  bool IsInvincible() const { return invincible_.Enabled(); }
  float InvincibleTime() const { return invincible_.Length(); }
  InvincibleKind InvincibleCategory() const { return invincibleCategory_; }

 private:
  void Load(int current, int max);
  void Keep();  ///< in the weapon
  bool Change(int change, HPCause factor, float numberScale);

  Inventory& bag_;
  int current_ = 1;
  int previous_ = 1;
  int max_ = 1;
  int shownNumber_ = 0;  // what the last change asked for
  float viewScale_ = 1;
  HPCause factor_{};
  int enemyIndex_ = -1;
  bool fromSootyMonster_ = false;

  engine::CountTimer invincible_;
  InvincibleKind invincibleCategory_{};
};

}  // namespace game::player
