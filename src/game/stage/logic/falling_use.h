#pragma once

#include "game/core/item_data.h"

namespace GameSystem::World2D::Stage::Logic::DropItem {

/// Something comes of it as it falls, though nobody catches it: it is carved in the air, or set up where it lands.
bool HasFallingUse(const GenericUtility::ItemData& item);

}  // namespace GameSystem::World2D::Stage::Logic::DropItem
