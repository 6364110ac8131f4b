#pragma once

#include "game/forward.h"

namespace game::stage {

/// What becomes of an item that rots: mostly a plant grows out of it, or the enemy that dropped it comes back. Of the
/// items that this one had eaten, the first is left.
void GoIntoGround(StageLogic& logic, const DropItem& item);

}  // namespace game::stage
