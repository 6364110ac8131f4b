#pragma once

#include "game/names/enemys_ability.h"
#include "game/names/enum_se.h"
#include "game/names/text_id.h"
#include "routine.h"

namespace game::enemy {

/// A blow, with the cry of the enemy that strikes it; with `NONE`, only the cry.
constexpr Step Blow(EnemysAbility action, TextID name = {}) {
  return {.Name = name, .Sound = EnumSE::SE035_ENEMY_ATK_A, .Action = action};
}

/// A shot with a bow, with the sound of the string.
constexpr Step Shot(EnemysAbility action, TextID name = {}) {
  return {.Name = name, .Sound = EnumSE::SE060_GRIP_ASH_SWORD, .Action = action};
}

constexpr Step kShortRest{.Wait = 0.16f};
constexpr Step kNothing{};  ///< one think passes

}  // namespace game::enemy
