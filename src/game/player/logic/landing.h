#pragma once

#include "game/forward.h"

namespace game::player {

/// A shot of the player lands: on a fish, an enemy, a trap, or on the ground.
void Land(PlayerParts& player, const Bullet& bullet);

/// An arrow or javelin that has hit nobody stays on the ground where it fell.
void LayOnGround(PlayerParts& player, const Bullet& bullet);

/// Whether a thing in the air is on its way into the player's bag, where its place is kept free.
bool ComesTo(const PlayerParts& player, const stage::DropItem& drop);

/// The player dies or goes elsewhere: things that are on their way to him are in his bag at once.
void CatchFlyingThings(PlayerParts& player);

/// The player dies or leaves the stage: what he has shot comes back, too.
void CatchShots(PlayerParts& player);

/// A trap becomes a thing that he can take. False when the shot meets none that it can remove.
bool RemoveTrap(PlayerParts& player, const Bullet& bullet);

/// Takes the float of his fishing rod out of the water, because he does something else.
void DrawIn(PlayerParts& player);

/// The float wakes a fish, the hook pulls it out. False for other shots, and where there is no fish.
bool GoFishing(PlayerParts& player, const Bullet& bullet);

}  // namespace game::player
