#pragma once

#include "game/forward.h"

namespace game::enemy {

/// What the player has of a slain enemy.
enum class Reward {
  NOTHING,
  BAG,      ///< one more place for his things
  LEFT,     ///< it has left what it had
  BOUGHT,   ///< the same, for the soot of his weapon
  SOOT,     ///< its soot went into his weapon
  NO_PLACE  ///< on the ground, for its item
};

constexpr bool HasLeft(Reward reward) { return reward == Reward::LEFT || reward == Reward::BOUGHT; }

/// It is marked as slain, so that it stays away or grows back later. Whose reward has found no place is met again, with
/// it.
Reward RewardOf(const EnemyLogic& enemy);

}  // namespace game::enemy
