#pragma once

#include "game/core/item_data.h"
#include "game/forward.h"

/// What a crop that rots grows into, what it passes on, and how long that takes.
namespace GameSystem::World2D::Stage::Logic::Harvest {

ENUM::Enemy EnemyNameOf(const GenericUtility::ItemData& item);  ///< `NONE` when it is no crop
GenericUtility::ItemData::Enchants InheritedEnchants(const GenericUtility::ItemData& item, ENUM::Enemy enemy,
                                                     const DataAsset::Root& data);
float GrowTimeLength(const GenericUtility::ItemData& item, bool findWater);

}  // namespace GameSystem::World2D::Stage::Logic::Harvest
