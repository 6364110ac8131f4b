#include "actor_root.h"

#include "enemy/view/view_root.h"
#include "player/logic/player_logic.h"
#include "player/presenter/logic_receiver.h"

namespace game {

struct ActorRoot::Cast {
  Cast(const DataRoot& data, stage::StageLogic& stage)
      : Effect(data, Enemy, View), Player(data, stage, Enemy, View.ShootArrow), Enemy(data, stage, Player) {}

  effect::Effect Effect;
  player::PlayerLogic Player;
  enemy::EnemyList Enemy;
  player::Input Input{Player};
  player::view::PlayerView View{Player};
  player::LogicReceiver Presenter{Player, View, Input};
};

ActorRoot::ActorRoot(const DataRoot& data, stage::StageLogic& stage)
    : cast_(std::make_unique<Cast>(data, stage)),
      Effect(cast_->Effect),
      Player(cast_->Player),
      Enemies(cast_->Enemy),
      Input(cast_->Input),
      View(cast_->View),
      Presenter(cast_->Presenter) {}
ActorRoot::~ActorRoot() = default;

void ActorRoot::Clear() {
  View.Clear();
  for (auto& slot : Enemies.All) {
    slot.View.GuardSign.Hide();
    slot.View.ChainPosts.Clear();
    slot.View.Rope.Clear();
    slot.View.BindTrapBite.Clear();
    slot.View.VulnerableSigns.Hide();
    slot.View.ShootArrow.HideAll();
  }
}

}  // namespace game
