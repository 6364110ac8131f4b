#pragma once

#include "engine/component.h"
#include "game/paper/effect.h"
#include "game/paper/figure.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

class PlayerAnimation;

/// Chains whirl around him and carry him off to another monument.
class WarpChainRoll : public engine::Component {
 public:
  WarpChainRoll(engine::Node& player, const PlayerAnimation& look);

  void Animation();

 private:
  void Event_Gone() { body_.Visible(false); }

  const PlayerAnimation& look_;
  paper::Figure body_;
  paper::Effect chains_;
};

/// He pulls the sword out of the ash. It strikes for him, and the world begins anew.
class PullSword : public engine::Component {
 public:
  PullSword(engine::Node& player, const PlayerAnimation& look);

  void Pull();
  void PullAndAbsorb();
  void Unvisible();

 private:
  void Event_Pulled() { body_.Visible(false); }

  const PlayerAnimation& look_;
  paper::Figure body_;
  paper::Effect blade_, whip_, liquid_, smoke_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View
