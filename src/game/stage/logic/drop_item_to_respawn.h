#pragma once

#include "game/forward.h"

namespace GameSystem::World2D::Stage::Logic::DropItem {

/// An item has gone into the ground: a crop grows, a monster, or the enemy that dropped it, and it gives back what it
/// had eaten.
void GoIntoGround(LogicRoot& logic, const DropItem& item);

}  // namespace GameSystem::World2D::Stage::Logic::DropItem
