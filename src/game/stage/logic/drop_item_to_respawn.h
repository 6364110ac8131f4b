#pragma once

#include "game/forward.h"

namespace game::stage {

/// What becomes of an item that rots: a plant grows out of it, or the enemy that dropped it comes back, and the first
/// of the items that it had eaten is left.
void GoIntoGround(StageLogic& logic, const DropItem& item);

}  // namespace game::stage
