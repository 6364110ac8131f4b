#pragma once

#include "engine/random.h"
#include "game/sound/se.h"

namespace game::enemy {

/// By chance, one of three sounds that follow each other in `EnumSE`.
inline void PlayOneOfThree(EnumSE first) {
  sound::SE::Get().Play(static_cast<EnumSE>(static_cast<int>(first) + engine::Random(3)));
}

inline void PlayWindSlash() { PlayOneOfThree(EnumSE::SE063_WIND_SLASH_A); }

}  // namespace game::enemy
