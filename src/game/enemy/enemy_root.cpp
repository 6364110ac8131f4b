#include "enemy_root.h"

#include "game/names/enemy.h"
#include "presenter/receivers.h"

namespace game::enemy {

EnemyRoot::EnemyRoot(EnemyList& enemies, int index)
    : Logic(enemies, index), receivers_(std::make_unique<Receivers>(Logic)), View(receivers_->View) {
  Logic.ShootArrow = &View.ShootArrow;
}

EnemyRoot::~EnemyRoot() = default;

bool EnemyRoot::Load(const Entry& entry) {
  Remove();  // an enemy that is still dying here leaves its item now
  if (!Logic.Load(entry)) return false;
  receivers_->Logic.Load();
  return true;
}

void EnemyRoot::Remove() {
  if (Logic.ID() == Enemy::NONE) return;
  Logic.Remove();
  receivers_->Action.CancelAll();  // else its last blow could still shake the camera
  receivers_->Hit.HideTool();
  View.Hide();
}

}  // namespace game::enemy
