#pragma once

#include "game/core/item_data.h"

namespace game::stage {

/// What a crop that rots grows into, what it passes on, and how long that takes.

Enemy PlantOf(const ItemData& item);  ///< `NONE` when it is no crop
ItemData::GiftList InheritedGifts(const ItemData& item, Enemy enemy, const DataRoot& data);
float GrowTime(const ItemData& item, bool findWater);

}  // namespace game::stage
