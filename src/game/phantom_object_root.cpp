#include "phantom_object_root.h"

#include "enemy/view/view_root.h"
#include "player/model/player_model.h"
#include "player/presenter/model_receiver.h"

namespace GameSystem::World2D::PhantomObject {

PhantomObjectRoot::PhantomObjectRoot(const DataAsset::Root& data, World2D::Stage::Logic::LogicRoot& stage)
    : Effect(data, Enemy, View),
      player_(std::make_unique<Player::Model::PlayerModel>(data, stage, Enemy, View.ShootArrow)),
      Player(*player_),
      Enemy(data, stage, Player),
      Presenter(std::make_unique<Player::Presenter::ModelReceiver>(Player, View, InputConvert)) {}

PhantomObjectRoot::~PhantomObjectRoot() = default;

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
