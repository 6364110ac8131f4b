#pragma once

#include "game/forward.h"

namespace game::stage {

/// An item has gone into the ground: a crop grows, a monster, or the enemy that dropped it, and it gives back what it
/// had eaten.
void GoIntoGround(StageLogic& logic, const DropItem& item);

}  // namespace game::stage
