#pragma once

#include "game/stage/logic/drop.h"

namespace game::enemy {

/// Something that falls out of an enemy, onto its cell or beside it.
struct Loot {
  game::ItemName ItemName{};
  int RelativeX = 0;  ///< columns to the right
  float StartShiftViewX = 0;
  float FlyTime = 0.72f;
  float Delay = 0;  ///< until it is seen
  int Soot = 0;
  int RespawnID = 0;
  ItemData::GiftList Gifts{};
};

[[nodiscard]] bool DropLoot(const EnemyLogic& enemy, const Loot& loot);  ///< false when there is no place for it
void LeaveLoot(const EnemyLogic& enemy, const Loot& loot);               ///< its last one: that waits for a place

/// One of the player's arrows that stuck in it comes out.
stage::Drop PulledArrow(const EnemyLogic& enemy, const ItemData& arrow, int relativeX, float flyTime);

}  // namespace game::enemy
