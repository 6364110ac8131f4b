#pragma once

#include "behaviour.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour {

/// What all archers share: a quiver runs empty.
class Archer : public Behaviour {
 public:
  using Behaviour::Behaviour;

 protected:
  bool PlayerPasses(int rowsBelow) const;                                           ///< below him, and in front
  Script DoEmptyShoot(ENUM::EnemysAbility ability, float nameTime, int wondering);  ///< thinks until he sees it

 private:
  void DisplayEmptyName();
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Behaviour
