#pragma once

#include "game/forward.h"

namespace game {

class ItemData;

/// What the hero wears with this weapon in his hand: some gifts dress him.
Costume CostumeOf(const ItemData& weapon);

}  // namespace game
