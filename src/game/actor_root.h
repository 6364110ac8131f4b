#pragma once

#include <memory>

#include "game/forward.h"

namespace game {

/// The player and the enemies of the world, and all that bursts, shines and flies about them. Whoever asks one of them
/// includes its header.
class ActorRoot {
  struct Cast;
  const std::unique_ptr<Cast> cast_;

 public:
  ActorRoot(const DataRoot& data, stage::StageLogic& stage);
  ~ActorRoot();

  /// Ropes, posts, marks and arrows that the characters have left about are gone: the stage changes.
  void Clear();

  effect::Effect& Effect;
  player::PlayerParts& Player;
  enemy::EnemyList& Enemies;
  player::Input& Input;
  player::view::PlayerView& View;
  player::LogicReceiver& Presenter;
};

}  // namespace game
