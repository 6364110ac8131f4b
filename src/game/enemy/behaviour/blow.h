#pragma once

#include "game/names/enemys_ability.h"
#include "game/names/text_id.h"
#include "game/sound/se.h"
#include "routine.h"

namespace game::enemy {

/// A blow, with the cry of whoever strikes it.
constexpr Step Blow(EnemysAbility action, TextID name = {}) {
  return {.Name = name, .Sound = EnumSE::SE035_ENEMY_ATK_A, .Action = action};
}

/// An arrow is laid on the string.
constexpr Step Shot(EnemysAbility action, TextID name = {}) {
  return {.Name = name, .Sound = EnumSE::SE060_GRIP_ASH_SWORD, .Action = action};
}

constexpr Step kShortRest{.Wait = 0.16f};
constexpr Step kShortRestWearier{.Wait = 0.16f, .Weariness = 1};

}  // namespace game::enemy
