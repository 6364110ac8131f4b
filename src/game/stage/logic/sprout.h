#pragma once

#include "game/core/item_data.h"

namespace game::stage {

/// An enemy that grows out of the ground.
struct Seed {
  Enemy EnemyName{};
  int X = 0;
  int Y = 0;
  int RespawnID = 0;  ///< 0: it grew out of an item
  float Health = 1;   ///< of all that it may have
  ItemData::GiftList Inherited{};
};

/// It breaks out of the ground and sets off the trap that lies there.
void Sprout(StageLogic& logic, const Seed& seed);

}  // namespace game::stage
