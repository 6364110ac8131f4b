#pragma once

#include "engine/random.h"
#include "game/sound/se.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Logic {

/// One of three sounds that follow each other, so that a fight does not sound the same twice.
inline void PlayOneOfThree(SoundSystem::EnumSE first) {
  SoundSystem::SE::Get().Play(static_cast<SoundSystem::EnumSE>(static_cast<int>(first) + engine::Random(3)));
}

inline void PlayWindSlash() { PlayOneOfThree(SoundSystem::EnumSE::SE063_WIND_SLASH_A); }

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Logic
