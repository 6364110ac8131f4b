#pragma once

#include "engine/geometry.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Enemy::Mediator {

/// Shows and sounds what ails an enemy.
class DebuffReceiver {
 public:
  DebuffReceiver(Logic::LogicRoot& logic, View::ViewRoot& view);

 private:
  void Poison_UpdateStore();
  void Poison_UpdateActive();
  void Poison_SendDamage();
  void Sleep_UpdateStore();
  void Sleep_UpdateActive();
  void Sleep_SendDamage();
  void BearTrap_UpdateActive();
  void ChainBind_UpdateActive();

  bool IsDead() const;
  bool IsHeard() const;

  Logic::LogicRoot& logic_;
  View::ViewRoot& view_;
};

}  // namespace GameSystem::World2D::PhantomObject::Enemy::Mediator
