#pragma once

#include "fingers.h"
#include "game/forward.h"
#include "skill.h"

/// The player while he faces a foe.
class Fighter {
 public:
  using Enemy = GameSystem::World2D::PhantomObject::Enemy::Logic::LogicRoot;
  using World = GameSystem::World2D::PhantomObject::PhantomObjectRoot;

  Fighter(Fingers& fingers, const World& world, Skill skill) : fingers_(fingers), world_(world), skill_(skill) {}

  /// Whether the fight has his thumbs in this step. His way leads on (1) or back (-1).
  bool Fight(int way);

  const Enemy* Foe() const;  ///< whoever is alive before him on his field, the nearest first

 private:
  Fingers& fingers_;
  const World& world_;
  const Skill skill_;
  int defend_ = 0;
  int watched_ = 0;
};
