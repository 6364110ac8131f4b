#pragma once

#include "game/forward.h"

namespace game::enemy {

// Some weapons are made against trees, against rocks, or against most slimes and keepers (`IS_MIMI`).

bool IsRightTool(const DataAsset_Enemy& thing, const Bullet& bullet);

/// The damage of a hit, with what such a weapon adds. The right tool can fell a tree or break a rock in one blow.
int DamageOf(const EnemyLogic& enemy, const Bullet& bullet, int damage);

/// Whether the weapon is made against this enemy, so that it does not throw the player back.
bool PiercesRepel(const DataAsset_Enemy& enemy, const Bullet& bullet);

}  // namespace game::enemy
