#pragma once

#include "engine/count_timer.h"
#include "engine/script.h"
#include "game/forward.h"

namespace Facilitator {

/// A state of the game's flow at work: a script that does one step a frame or waits, and hands over at its end.
class Sequence {
 public:
  using Steps = engine::Script (*)(Sequence& flow);

  Sequence(GameSystem::ComponentRoot& root, ENUM::Schedule schedule, Steps steps);

  /// Goes on while its state is the current one.
  void Run(float seconds);

  // For the script.
  engine::NextTurn NextStep(int count = 1);  ///< a step is a frame
  engine::NextTurn Wait(float seconds);      ///< the next step comes after that much game time
  void GoTo(ENUM::Schedule next);
  float Seconds() const { return seconds_; }  ///< of this frame
  ENUM::Stage StageNow() const;

  GameSystem::ComponentRoot& Root;
  GameSystem::UIRoot& UI;
  GameSystem::World2D::World2DRoot& World;
  GameSystem::World2D::Stage::Logic::LogicRoot& Stage;
  GameSystem::World2D::Stage::View::ViewRoot& StageView;
  GameSystem::World2D::PhantomObject::Player::Model::PlayerParts& Player;
  GameSystem::World2D::PhantomObject::Player::View::PlayerView& View;  ///< of the player
  GameSystem::World2D::PhantomObject::Player::View::PlayerAnimation& Body;
  GameSystem::Singleton::BinarySaveData::BinarySaveData& Save;

 private:
  ENUM::Schedule schedule_;
  Steps steps_;
  engine::Script running_;
  engine::CountTimer wait_;
  int idle_ = 0;  // steps
  float seconds_ = 0;
};

}  // namespace Facilitator
