#pragma once

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

/// What grows in the ground, and where. Plants are enemies, too.
struct Seed {
  Enemy EnemyName{};
  int X = 0;
  int Y = 0;
  int RespawnID = 0;     ///< 0: it grows out of an item, and is no enemy of the respawn table
  float Health = 1;      ///< the share of its full HP
  GiftList Inherited{};  ///< from the item
};

/// The enemy comes out of the ground, and sets off the trap that lies there.
void Sprout(StageLogic& logic, const Seed& seed);

}  // namespace game::stage
