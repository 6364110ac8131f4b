#pragma once

#include "game/forward.h"

namespace game::player {

/// Whether the player is on his way into another field or stage, or into an ending: from the request until he may move
/// again. Nothing can harm him then, and he can do nothing.
bool IsTravelling(const PlayerParts& player);

/// Whether nothing keeps him where he is. Each kind of journey may ask for more.
bool CanTravel(const PlayerParts& player);

/// The first stages lie before his home, and the void beyond the world: no way leads back from there.
bool IsHomeInReach(const PlayerParts& player);

/// Whether the gate into the void is in this stage, where the first monument was until he burnt his link to the
/// rabbit's sword.
bool IsVoidGate(const PlayerParts& player);

/// Whether he stands where he can leap into the void: on the monument before the last keeper, or where the first one
/// was. Both ways open when he has burnt his link to the rabbit's sword.
bool IsOverVoid(const PlayerParts& player);
void LeapIntoVoid(PlayerParts& player);

/// He dies or sets out: whatever he has begun here ends.
void BreakOff(PlayerParts& player);

}  // namespace game::player
