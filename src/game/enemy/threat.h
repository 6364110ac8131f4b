#pragma once

#include "game/core/data_asset_ability.h"

namespace game::enemy {

/// Whether a shot for which an enemy charges, or that it has begun, will hit the player if he stays where he is.
bool Threatens(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability, const DataAsset_Shot& shot);

/// Whether one step back takes the player out of reach of the whole ability, also if that carries the enemy forward.
bool StepBackEscapes(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability);

/// The ability with which an enemy is about to hit the player; null when none threatens him.
const DataAsset_EnemysAbility* FindThreat(const EnemyList& enemies);

/// Whether a living foe is near the player: at most `columns` beside him, and by fewer rows above or below.
bool IsFoeWithin(const EnemyList& enemies, int columns);

}  // namespace game::enemy
