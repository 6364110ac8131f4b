#pragma once

#include "engine/random.h"
#include "game/sound/se.h"

namespace game::enemy {

/// One of three sounds that follow each other, so that a fight does not sound the same twice.
inline void PlayOneOfThree(EnumSE first) {
  sound::SE::Get().Play(static_cast<EnumSE>(static_cast<int>(first) + engine::Random(3)));
}

inline void PlayWindSlash() { PlayOneOfThree(EnumSE::SE063_WIND_SLASH_A); }

}  // namespace game::enemy
