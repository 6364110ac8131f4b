#pragma once

#include <array>
#include <string>

#include "game/core/names.h"
#include "game/forward.h"

namespace GameSystem::UI {

/// What the player does with his thumbs, and what his weapon makes of it.
struct WeaponMove {
  std::array<ENUM::TextID, 3> Touches{};
  ENUM::TextID Ability{};
};

/// The two moves by which the collection introduces a weapon; they may be empty.
std::array<WeaponMove, 2> MovesOf(ENUM::ItemName item);

/// "Hold left + Flick"
std::string ToText(const WeaponMove& move, const DataAsset::Root& data);

}  // namespace GameSystem::UI
