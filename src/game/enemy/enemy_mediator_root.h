#pragma once

#include <memory>

#include "game/forward.h"
#include "logic/logic_root.h"

namespace GameSystem::World2D::PhantomObject::Enemy {

/// One place for an enemy: its rules, and what is seen and heard of it.
class EnemyMediatorRoot {
 public:
  EnemyMediatorRoot(EnemyManager& manager, int index);
  ~EnemyMediatorRoot();

  bool Load(const Enemy::Logic::Entry& entry);
  void Remove();

  Enemy::Logic::LogicRoot Logic;

 private:
  const std::unique_ptr<Mediator::Receivers> receivers_;  // so that the rules need not know of any picture

 public:
  Enemy::View::ViewRoot& View;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy
