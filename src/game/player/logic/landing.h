#pragma once

#include "game/forward.h"

namespace game::player {

/// A shot of the player lands: on a fish, an enemy, a trap, or on the ground.
void Land(PlayerParts& player, const Bullet& bullet);

/// An arrow or javelin that has hit nobody lies where it fell.
void LayOnGround(PlayerParts& player, const Bullet& bullet);

/// It flies to him, or he has thrown it: it has its place in his bag already.
bool ComesTo(const PlayerParts& player, const stage::DropItem& drop);

/// He goes away: whatever is on its way to him is his at once.
void CatchFlyingThings(PlayerParts& player);

/// He falls or leaves the stage: so is what he has shot.
void CatchShots(PlayerParts& player);

/// A trap that lies there becomes an item, and so does what was shot at it. False when there is none.
bool RemoveTrap(PlayerParts& player, const Bullet& bullet);

/// The float leaves the water: he walks away, or does something else.
void DrawIn(PlayerParts& player);

/// The float wakes a fish, the hook pulls it out. True when there was one.
bool GoFishing(PlayerParts& player, const Bullet& bullet);

}  // namespace game::player
