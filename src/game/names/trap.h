#pragma once

#include "engine/enum.h"

namespace game {

/// Magma that is FINITE cools, and so does a FEVER, which burns at once.
ENUM_LIST(Trap, NONE, NEEDLE, BEAR_TRAP, MAGMA_FINITE, MAGMA_INFINITE, MAGMA_FEVER, ROLLING_ROCK_LEFT,
          ROLLING_ROCK_RIGHT)

}  // namespace game
