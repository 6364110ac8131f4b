#pragma once

#include "game/core/measures.h"
#include "game/forward.h"

namespace game::stage {

constexpr int kWaterHalvings = 3;  // beside water, the time that a crop takes is halved so often

/// What grows out of a crop that rots. Plants are enemies, too: the player cuts them down. `NONE` when it is no crop.
Enemy PlantOf(const ItemData& item);
/// The gifts that the plant gets from the crop.
GiftList InheritedGifts(const ItemData& item, Enemy plant, const DataRoot& data);
float GrowTime(const ItemData& item, bool isNearWater);  ///< seconds

}  // namespace game::stage
