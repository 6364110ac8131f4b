#pragma once

#include <array>

#include "game/forward.h"

namespace game::player {

/// What a hold can become: the ability of each level and the part of the charge after which it is reached, in percent.
/// The first is what an early release gives.
struct HoldList {
  std::array<PlayersAbility, 6> Ability{};
  std::array<int, 6> Percent{};
};

}  // namespace game::player
