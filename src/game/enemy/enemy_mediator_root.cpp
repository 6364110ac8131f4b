#include "enemy_mediator_root.h"

#include "game/enemy/logic/action.h"
#include "game/names/enemy.h"
#include "mediator/receivers.h"

namespace game::enemy {

EnemyMediatorRoot::EnemyMediatorRoot(EnemyManager& manager, int index)
    : Logic(manager, index), receivers_(std::make_unique<Receivers>(Logic)), View(receivers_->View) {
  Logic.ShootArrow = &View.ShootArrow;
}

EnemyMediatorRoot::~EnemyMediatorRoot() = default;

bool EnemyMediatorRoot::Load(const Entry& entry) {
  Remove();
  if (!Logic.Load(entry)) return false;
  receivers_->Logic.Load();
  receivers_->Hit.Load();
  return true;
}

void EnemyMediatorRoot::Remove() {
  if (Logic.ID() == Enemy::NONE) return;
  Logic.Remove();
  receivers_->Action.CancelAll();
  View.Hide();
}

}  // namespace game::enemy
