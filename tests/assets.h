#pragma once

#include <gtest/gtest.h>

#include "engine/file.h"
#include "engine/log.h"
#include "game/forward.h"

namespace paper {
class Kit;
}

/// The game's real data, read once for all tests of a run.
const game::DataRoot& RealData();
/// Its pictures, read once, too. From the first call on, all that is drawn takes them.
paper::Kit& RealKit();
