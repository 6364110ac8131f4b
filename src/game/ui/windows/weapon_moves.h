#pragma once

#include <string>

#include "game/core/kinds.h"
#include "game/forward.h"

namespace GameSystem::UI {

/// The two moves by which the collection introduces a weapon; they may be empty.
std::array<DataAsset::WeaponMove, 2> MovesOf(ENUM::ItemName item);

/// "Hold left + Flick"
std::string ToText(const DataAsset::WeaponMove& move, const DataAsset::Root& data);

}  // namespace GameSystem::UI
