#pragma once

#include "game/core/data_asset_ability.h"

namespace game::enemy {

/// Whether a shot that he winds up for, or has begun, hits the player if both stay where they are.
bool Threatens(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability, const DataAsset_Shot& shot);

/// Whether one step back takes the player out of reach of a blow, wherever it carries the enemy.
bool EndsBeforeStepBack(const EnemyLogic& enemy, const DataAsset_EnemysAbility& ability);

/// What somebody is about to do to the player; null when nobody threatens him.
const DataAsset_EnemysAbility* FindThreat(const EnemyList& enemies);

bool IsFoeWithin(const EnemyList& enemies, int columns);  ///< of the player; not far above or below him, either

}  // namespace game::enemy
