#pragma once

#include "game/core/item_data.h"

namespace game::stage {

/// Something comes of it as it falls, though nobody catches it: it is carved in the air, or set up where it lands.
bool HasFallingUse(const ItemData& item);

}  // namespace game::stage
