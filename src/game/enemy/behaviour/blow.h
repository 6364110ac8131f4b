#pragma once

#include "game/sound/se.h"
#include "routine.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// A blow, with the cry of whoever strikes it.
constexpr Step Blow(ENUM::EnemysAbility action, ENUM::TextID name = {}) {
  return {.Name = name, .Sound = SoundSystem::EnumSE::SE035_ENEMY_ATK_A, .Action = action};
}

/// An arrow is laid on the string.
constexpr Step Shot(ENUM::EnemysAbility action, ENUM::TextID name = {}) {
  return {.Name = name, .Sound = SoundSystem::EnumSE::SE060_GRIP_ASH_SWORD, .Action = action};
}

constexpr Step kShortRest{.Wait = 0.16f};
constexpr Step kShortRestWearier{.Wait = 0.16f, .Stamina = 1};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
