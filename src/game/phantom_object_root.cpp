#include "phantom_object_root.h"

#include "enemy/view/view_root.h"

namespace GameSystem::World2D::PhantomObject {

PhantomObjectRoot::PhantomObjectRoot(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage)
    : Effect(data, Enemy, View), Player(data, stage, Enemy, View.ShootArrow), Enemy(data, stage, Player) {}

void PhantomObjectRoot::SetDestoryMold_CreatedByPhantomObject() {
  View.SetDestroy();
  for (auto& slot : Enemy.EnemyList) {
    slot.View.GuardValue.SetUnvisible();
    slot.View.Pile.SetDestroy();
    slot.View.Rope.SetDestroy();
    slot.View.BindTrapBite.SetDestroy();
    slot.View.Chance.SetUnvisible();
    slot.View.ShootArrow.UnvisibleAll();
  }
}

}  // namespace GameSystem::World2D::PhantomObject
