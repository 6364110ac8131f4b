#pragma once

#include <memory>

#include "game/forward.h"

namespace game {

/// The player, the enemies, and the effects around them. Who uses one of them includes its header.
class ActorRoot {
  struct Parts;
  const std::unique_ptr<Parts> parts_;

 public:
  ActorRoot(const DataRoot& data, stage::StageLogic& stage);
  ~ActorRoot();

  effect::Effects& Effect;
  player::PlayerParts& Player;
  enemy::EnemyList& Enemies;
  player::Input& Input;
  player::view::PlayerView& View;
  player::LogicReceiver& Presenter;
};

}  // namespace game
