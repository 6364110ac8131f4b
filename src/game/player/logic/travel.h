#pragma once

#include "game/forward.h"

namespace game::player {

/// Over a joint, through a door, by a warp, into an ending: from the request until he may move again. Nothing harms him
/// then, and he can do nothing.
bool IsTravelling(const PlayerParts& player);

/// Whether he can set out at all. Each kind of journey may ask for more.
bool CanTravel(const PlayerParts& player);

/// From the ash and the void nobody simply goes home.
bool IsHomeInReach(const PlayerParts& player);

/// He stands on a monument that the rabbit's sword has left. From there a leap leads into the void.
bool IsOverVoid(const PlayerParts& player);
void LeapIntoVoid(PlayerParts& player);

/// He sets out: what would still move him here is over.
void Depart(PlayerParts& player);

}  // namespace game::player
