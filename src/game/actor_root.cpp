#include "actor_root.h"

#include "enemy/enemy_list.h"
#include "player/logic/player_logic.h"
#include "player/presenter/logic_receiver.h"
#include "player/view/shoot_arrow.h"

namespace game {

/// The first ones keep references to later ones, and use them only when all are built.
struct ActorRoot::Parts {
  Parts(const DataRoot& data, stage::StageLogic& stage)
      : Effect(data, Enemies, View), Player(data, stage, Enemies, Arrows), Enemies(data, stage, Player) {}

  effect::Effects Effect;
  player::PlayerLogic Player;
  enemy::EnemyList Enemies;
  player::Input Input{Player};
  player::view::PlayerView View{Player};
  player::view::ShootArrow Arrows{Player.Grid, Player.Action, View.DrawnPlace};
  player::LogicReceiver Presenter{Player, View, Input};
};

ActorRoot::ActorRoot(const DataRoot& data, stage::StageLogic& stage)
    : parts_(std::make_unique<Parts>(data, stage)),
      Effect(parts_->Effect),
      Player(parts_->Player),
      Enemies(parts_->Enemies),
      Input(parts_->Input),
      View(parts_->View),
      Presenter(parts_->Presenter) {}
ActorRoot::~ActorRoot() = default;

}  // namespace game
