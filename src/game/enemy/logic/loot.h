#pragma once

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::enemy {

/// The soot of a weapon that was just found, or has just won an item: even a clean one is sooty then.
constexpr int kTraceOfSoot = 1;

/// Something that falls out of an enemy, onto its cell or beside it.
struct Loot {
  game::ItemName ItemName{};
  int RelativeX = 0;          ///< columns to the right
  float StartShiftViewX = 0;  ///< from the middle of the enemy's cell, in units of the picture
  float FlyTime = 0.72f;      ///< seconds
  float Delay = 0;            ///< seconds until it is seen
  int Soot = 0;
  int RespawnID = 0;
  GiftList Gifts{};
};

[[nodiscard]] bool DropLoot(const EnemyLogic& enemy, const Loot& loot);  ///< false when there is no place for it
void LeaveLoot(const EnemyLogic& enemy, const Loot& loot);               ///< waits until there is a place for it

/// How one of the player's arrows falls that has stuck in the enemy.
stage::Drop PulledArrow(const EnemyLogic& enemy, const ItemData& arrow, int relativeX, float flyTime);

}  // namespace game::enemy
