#pragma once

#include "game/core/bullet.h"

namespace game::player {

/// A number of frames at a speed in percent.
int FrameAtSpeed(int frame, int percent);

/// What one shot of an ability is at this moment. A shield bash spends the guard on it.
Bullet BulletOf(PlayerParts& player, const DataAsset_PlayersAbility& ability, const DataAsset_Shot& shot);

/// He has none for a move that shoots one, loads it, or only makes ready for that.
bool LacksArrow(const PlayerParts& player, const DataAsset_PlayersAbility& ability);

int ReachOf(const DataAsset_PlayersAbility& ability);  ///< in cells ahead, with the steps that it takes

}  // namespace game::player
