#pragma once

#include "game/forward.h"

namespace game::enemy {

/// What the player gets for a slain enemy.
enum class Reward {
  NOTHING,
  BAG,      ///< one more place for his things
  LEFT,     ///< it has left its item, or by chance none
  BOUGHT,   ///< the same, but the player's weapon has lost its soot for that
  SOOT,     ///< the enemy's soot went into the player's weapon
  NO_PLACE  ///< its item has found no place on the ground
};

constexpr bool HasLeft(Reward reward) { return reward == Reward::LEFT || reward == Reward::BOUGHT; }

/// Gives the reward, and marks the enemy as slain, so that it stays away or grows back later. One whose item has found
/// no place comes back with it.
Reward RewardOf(const EnemyLogic& enemy);

}  // namespace game::enemy
