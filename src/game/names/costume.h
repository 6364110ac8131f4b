#pragma once

#include "engine/enum.h"

namespace game {

/// What the hero wears.
ENUM_LIST(Costume, NONE, ALIVE, USAGI, NINJA, SHARK, HUNTER, DANDARA, WOLF, IRON_PLATE, AFRO, VOID)

}  // namespace game
