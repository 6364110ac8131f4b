#pragma once

#include "game/forward.h"

namespace game {

class ItemData;

/// What the player wears with this weapon in his hand. Some gifts bring a costume of their own.
Costume CostumeOf(const ItemData& weapon);

}  // namespace game
