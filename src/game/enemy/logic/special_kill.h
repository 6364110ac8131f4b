#pragma once

#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Logic::SpecialKill {

// Some weapons are made against trees, against rocks, or against a certain kind of foe.

bool IsTree(ENUM::Enemy enemy);
bool IsRock(ENUM::Enemy enemy);
bool IsMimi(ENUM::Enemy enemy);

/// What such a weapon makes of a hit's damage. The right tool can fell a tree or break a rock in one blow.
int DamageOf(const LogicRoot& enemy, const ComponentLogic::Bullet& bullet, int damage);

/// Whether it goes through what usually throws the player back.
bool IsUnrepelled(ENUM::Enemy enemy, const ComponentLogic::Bullet& bullet);

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Logic::SpecialKill
