#pragma once

#include "game/core/bullet.h"

namespace game::player {

/// How many frames a motion lasts at a speed in percent, when it lasts `frame` at the usual one.
int FrameAtSpeed(int frame, int percent);

/// One shot of an ability, with the strength that the player has at this moment. A shield bash spends his guard on it.
Bullet BulletOf(PlayerParts& player, const DataAsset_PlayersAbility& ability, const DataAsset_Shot& shot);

/// Whether he has no arrow for an ability that shoots one, loads it, or only makes ready for that.
bool LacksArrow(const PlayerParts& player, const DataAsset_PlayersAbility& ability);

int ReachOf(const DataAsset_PlayersAbility& ability);  ///< in columns ahead, with those that it carries him

/// Whether somebody stands so near that the ability would strike him from the cell to which the player steps.
bool HasFoeInReach(const PlayerParts& player, const DataAsset_PlayersAbility& ability);
bool IsBlow(const DataAsset_PlayersAbility& ability);  ///< harms, and nothing flies
/// Whether a blow would strike nobody. What flies may still meet something, like a fish.
bool FallsShort(const PlayerParts& player, const DataAsset_PlayersAbility& ability);

}  // namespace game::player
