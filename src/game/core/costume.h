#pragma once

#include "game/forward.h"

namespace GenericUtility {

class ItemData;

/// What the hero wears with this weapon in his hand: some gifts dress him.
ENUM::Costume CostumeOf(const ItemData& weapon);

}  // namespace GenericUtility
