#include "enemy_root.h"

#include "presenter/receivers.h"

namespace game::enemy {

EnemyRoot::EnemyRoot(EnemyList& enemies, int index)
    : Logic(enemies, index), receivers_(std::make_unique<Receivers>(Logic)), View(receivers_->View) {
  Logic.ShootArrow = &View.ShootArrow;
}

EnemyRoot::~EnemyRoot() = default;

bool EnemyRoot::Load(const Entry& entry) {
  Remove();
  if (!Logic.Load(entry)) return false;
  receivers_->Logic.Load();
  receivers_->Hit.Load();
  return true;
}

void EnemyRoot::Remove() {
  if (Logic.ID() == Enemy::NONE) return;
  Logic.Remove();
  receivers_->Action.CancelAll();
  View.Hide();
}

}  // namespace game::enemy
