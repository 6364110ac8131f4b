#include "phantom_object_root.h"

#include "effect/effect.h"
#include "enemy/enemy_manager.h"
#include "enemy/view/view_root.h"
#include "player/input/input_convert_manager.h"
#include "player/model/player_model.h"
#include "player/presenter/model_receiver.h"
#include "player/view/player_view.h"

namespace game {

struct PhantomObjectRoot::Cast {
  Cast(const DataRoot& data, stage::LogicRoot& stage)
      : Effect(data, Enemy, View), Player(data, stage, Enemy, View.ShootArrow), Enemy(data, stage, Player) {}

  effect::Effect Effect;
  player::PlayerModel Player;
  enemy::EnemyManager Enemy;
  player::InputConvertManager InputConvert{Player};
  player::view::PlayerView View{Player};
  player::ModelReceiver Presenter{Player, View, InputConvert};
};

PhantomObjectRoot::PhantomObjectRoot(const DataRoot& data, stage::LogicRoot& stage)
    : cast_(std::make_unique<Cast>(data, stage)),
      Effect(cast_->Effect),
      Player(cast_->Player),
      Enemy(cast_->Enemy),
      InputConvert(cast_->InputConvert),
      View(cast_->View),
      Presenter(cast_->Presenter) {}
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
