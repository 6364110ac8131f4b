#pragma once

#include "engine/enum.h"

namespace game {

/// What the hero wears. `ALIVE` are his own clothes, and `USAGI` adds the ears of the rabbit, once he has met
/// the rabbit. With `NONE` he keeps what he has on.
ENUM_LIST(Costume, NONE, ALIVE, USAGI, NINJA, SHARK, HUNTER, DANDARA, WOLF, IRON_PLATE, AFRO, VOID)

}  // namespace game
