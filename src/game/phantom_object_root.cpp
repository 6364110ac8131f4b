#include "phantom_object_root.h"

#include "enemy/view/view_root.h"
#include "player/model/player_model.h"
#include "player/presenter/model_receiver.h"

namespace game {

PhantomObjectRoot::PhantomObjectRoot(const DataRoot& data, stage::LogicRoot& stage)
    : Effect(data, Enemy, View),
      player_(std::make_unique<player::PlayerModel>(data, stage, Enemy, View.ShootArrow)),
      Player(*player_),
      Enemy(data, stage, Player),
      Presenter(std::make_unique<player::ModelReceiver>(Player, View, InputConvert)) {}

PhantomObjectRoot::~PhantomObjectRoot() = default;

void PhantomObjectRoot::Clear() {
  View.Clear();
  for (auto& slot : Enemy.EnemyList) {
    slot.View.GuardValue.Hide();
    slot.View.Pile.Clear();
    slot.View.Rope.Clear();
    slot.View.BindTrapBite.Clear();
    slot.View.Chance.Hide();
    slot.View.ShootArrow.HideAll();
  }
}

}  // namespace game
