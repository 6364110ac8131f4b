#pragma once

#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

/// What the player has of a slain enemy: a bag, its item, or its soot. It is marked as slain, so that it stays away or
/// grows back later. True when it counts as having left something.
bool ToReward(const Logic::LogicRoot& enemy, const View::ViewRoot& view);

void SetCountSoot(EnemyManager& manager, int value);  ///< of the player's weapon

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator
