#pragma once

#include "game/core/item_data.h"

namespace game::stage {

/// Whether it is worth while to let the item fall: to cut it in the air, to set it up, or to catch a larger bag.
bool HasFallingUse(const ItemData& item);

}  // namespace game::stage
