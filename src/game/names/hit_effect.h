#pragma once

#include "engine/enum.h"

namespace game {

/// What is seen where a blow lands. Each cut is turned by 30 degrees from the one before: 03 goes right, 06 up. PIN_...
/// shows nothing more: what has flown there was seen itself.
ENUM_LIST(OnDamageEffect, NONE, PIN_ARROW, PIN_SICKLE, PIN_FALL_ARROW, MAGMA_SMOKE, SLASH_01, SLASH_02, SLASH_03,
          SLASH_04, SLASH_05, SLASH_06, SLASH_07, SLASH_08, SLASH_09, SLASH_10, SLASH_11, SLASH_12, SMASH_NORMAL,
          SMASH_SLOW)

/// What is seen to fly. MAGRO is a tuna. Only FISHING_HOOK is not seen: it marks the blow that pulls a fish out.
ENUM_LIST(ShootEffect, NONE, ARC_ARROW, FALL_ARROW, STRAIGHT_SICKLE, STRAIGHT_ARROW, MAGRO_METEO, MAGMA_BALL,
          STORM_ARROW, COCONUTS_BOMB, STRAIGHT_JABELIN, ROCK_BALL, BIG_ROCK_METEO, BIG_MAGRO_METEO, BLADE_METEO,
          FISHING_FLOAT, FISHING_HOOK)

}  // namespace game
