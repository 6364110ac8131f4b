#pragma once

#include <filesystem>

#include "game/forward.h"

namespace game::load {

/// Reads all records of the game from the texts in `assets`, and checks what the program relies on. Each fault is a
/// line in the log, with file and line; false when there was one.
bool Load(DataRoot& root, const std::filesystem::path& assets);

}  // namespace game::load
