#pragma once

#include "game/forward.h"

namespace game::player {

/// Whether the player is on his way into another field or stage, or into an ending: from the request until he may move
/// again. Nothing can harm him then, and he can do nothing.
bool IsTravelling(const PlayerParts& player);

/// Whether nothing keeps him where he is. Each kind of journey may ask for more.
bool CanTravel(const PlayerParts& player);

/// From the first stages and from the void there is no way home.
bool IsHomeInReach(const PlayerParts& player);

/// Whether he stands on the monument of the rabbit's sword after he has burnt it. From there he can leap into the void.
bool IsOverVoid(const PlayerParts& player);
void LeapIntoVoid(PlayerParts& player);

/// He sets out: whatever would still move him here ends.
void Depart(PlayerParts& player);

}  // namespace game::player
