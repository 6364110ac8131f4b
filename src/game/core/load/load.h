#pragma once

#include <filesystem>

#include "game/forward.h"

namespace game::load {

/// Reads all records of the game from the files in `assets`. False when they have faults. The log names each with its
/// file and line.
bool Load(DataRoot& root, const std::filesystem::path& assets);

}  // namespace game::load
