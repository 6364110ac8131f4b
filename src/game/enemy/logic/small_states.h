#pragma once

#include <algorithm>
#include <array>

#include "engine/count_timer.h"
#include "game/core/item_data.h"

namespace game::enemy {

/// A hit can stun an enemy: for that long it neither thinks nor acts.
class Stun {
 public:
  void Initialize() { timer_.Stop(); }
  void Start(float seconds) { timer_.Start(seconds); }
  bool IsStunned() const { return timer_.Enabled(); }

 private:
  engine::CountTimer timer_;
};

/// The player has leapt onto the enemy's blade, which holds it still.
class BladeWalk {
 public:
  bool StartBladeWalk(float seconds) {
    if (IsActive() || seconds <= 0) return false;
    timer_.Start(seconds);
    return true;
  }
  void Stop() { timer_.Stop(); }
  bool IsActive() const { return timer_.Enabled(); }

 private:
  engine::CountTimer timer_;
};

/// The soot that an enemy has taken from the player, and pays back when it dies.
class SootReward {
 public:
  int RewardValue() const { return value_; }
  void RewardValue(int value) { value_ = std::clamp(value, 0, 99); }

 private:
  int value_ = 0;
};

/// The player's arrows that stick in an enemy.
class PinnedArrows {
 public:
  using Arrows = std::array<ItemData, 8>;

  bool Pin(const ItemData& item);  ///< false when there is no place for one more
  bool PullOut();                  ///< takes out the first one
  void Clear();

  const Arrows& ArrowList() const { return arrows_; }

 private:
  Arrows arrows_;
};

}  // namespace game::enemy
