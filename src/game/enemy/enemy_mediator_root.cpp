#include "enemy_mediator_root.h"

#include "mediator/receivers.h"

namespace GameSystem::World2D::PhantomObject::Enemy {

EnemyMediatorRoot::EnemyMediatorRoot(EnemyManager& manager, int index)
    : Logic(manager, index), receivers_(std::make_unique<Mediator::Receivers>(Logic)), View(receivers_->View) {
  Logic.ShootArrow = &View.ShootArrow;
}

EnemyMediatorRoot::~EnemyMediatorRoot() = default;

bool EnemyMediatorRoot::Load(const Enemy::Logic::Entry& entry) {
  Remove();
  if (!Logic.Load(entry)) return false;
  receivers_->Logic.Load();
  receivers_->Hit.Load();
  return true;
}

void EnemyMediatorRoot::Remove() {
  if (Logic.ID() == ENUM::Enemy::NONE) return;
  Logic.Remove();
  receivers_->Action.CancelAll();
  View.Hide();
}

}  // namespace GameSystem::World2D::PhantomObject::Enemy
