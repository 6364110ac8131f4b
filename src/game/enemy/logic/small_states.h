#pragma once

#include <algorithm>

#include "engine/count_timer.h"

namespace game::enemy {

/// Some hits stun an enemy. As long as that lasts, it neither thinks nor acts.
class Stun {
 public:
  void Stop() { timer_.Stop(); }
  void Start(float seconds) { timer_.Start(seconds); }  ///< anew, even if the last one was to last longer
  bool IsStunned() const { return timer_.Enabled(); }

 private:
  engine::CountTimer timer_;
};

/// The player has leapt onto the enemy's blade. It holds still for a set time, even if he leaves the blade sooner.
class BladeWalk {
 public:
  void Start(float seconds) {
    if (!IsActive()) timer_.Start(seconds);
  }
  void Stop() { timer_.Stop(); }
  bool IsActive() const { return timer_.Enabled(); }

 private:
  engine::CountTimer timer_;
};

/// The soot that an enemy has taken from the player. He gets it back with the enemy's own, but not when an item falls.
class SootReward {
 public:
  int RewardValue() const { return value_; }
  void RewardValue(int value) { value_ = std::clamp(value, 0, 99); }

 private:
  int value_ = 0;
};

}  // namespace game::enemy
