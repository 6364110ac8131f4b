#pragma once

#include "engine/count_timer.h"
#include "game/core/measures.h"
#include "game/forward.h"

namespace game::player {

/// The player's hit points, which are those of the weapon in his hand, and the times in which hardly any hit counts.
class HP {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnHPChange;
  engine::Event<> OnInvincible;  ///< such a time begins
  engine::Event<> OnDead;        ///< comes before OnHPChange

  explicit HP(Inventory& bag) : bag_(bag) {}

  void Initialize(int current, int max);
  void FollowWeapon(int current, int max);  ///< another weapon does not bring him back to life

  /// `numberScale` is the size of the number that shows the harm.
  void Hurt(int amount, HPCause cause, float numberScale = 1, int enemyIndex = -1, bool bySoot = false);
  void Heal(int amount, HPCause cause);

  void StartInvincible(float seconds, InvincibleKind category = {});
  void EndInvincible() { invincible_.Stop(); }

  int Current() const { return current_; }
  int Previous() const { return previous_; }
  int Max() const { return max_; }
  int ShownNumber() const { return shownNumber_; }  ///< what the last change asked for, even if it changed less
  float NumberScale() const { return numberScale_; }
  HPCause Cause() const { return cause_; }
  int AttackerIndex() const { return enemyIndex_; }        ///< of the last harm; -1 when no enemy has done it
  bool IsStruckBySoot() const { return isStruckBySoot_; }  ///< by a sooty enemy or a trap
  float Share() const { return static_cast<float>(current_) / static_cast<float>(max_); }
  bool IsLow() const { return Share() <= kDangerShare; }
  bool IsInvincible() const { return invincible_.Enabled(); }
  float InvincibleTime() const { return invincible_.Length(); }
  InvincibleKind InvincibleCategory() const { return invincibleCategory_; }

 private:
  void KeepInWeapon();
  void Change(int change, HPCause cause, float numberScale);

  Inventory& bag_;
  int current_ = 1;
  int previous_ = 1;
  int max_ = 1;
  int shownNumber_ = 0;
  float numberScale_ = 1;
  HPCause cause_{};
  int enemyIndex_ = -1;
  bool isStruckBySoot_ = false;

  engine::CountTimer invincible_;
  InvincibleKind invincibleCategory_{};
};

}  // namespace game::player
