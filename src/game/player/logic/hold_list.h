#pragma once

#include <array>

#include "game/forward.h"

namespace game::player {

/// What a hold becomes with time: the ability of each stage, and the part of the charge after which it is reached, in
/// percent. The first place stands for an earlier release, which gives nothing.
struct HoldList {
  std::array<PlayersAbility, 6> Ability{};
  std::array<int, 6> Percent{};
};

}  // namespace game::player
