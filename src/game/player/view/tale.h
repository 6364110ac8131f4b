#pragma once

#include "engine/tween.h"
#include "game/paper/effect.h"
#include "game/paper/figure.h"

namespace game::player::view {

class PlayerAnimation;

/// Chains whirl around the player and carry him off to another stage.
class WarpChainRoll : public engine::Component {
 public:
  WarpChainRoll(engine::Node& player, const PlayerAnimation& look);

  void Play();

 private:
  void OnGone() { body_.Visible(false); }

  const PlayerAnimation& look_;
  paper::Figure body_;
  paper::Effect chains_;
};

/// The player pulls a sword out of the ground. The first time, a hole opens there, out of which chains whip and soot
/// splashes. It takes him, and the rabbit leaps after him.
class PullSword : public engine::Component {
 public:
  PullSword(engine::Node& player, const PlayerAnimation& look);

  void Pull();
  void PullAndAbsorb();  ///< with the hole and the rabbit
  void Hide();

 private:
  void OnPulled();
  void OnFrame(float seconds) override;  // while he falls

  const PlayerAnimation& look_;
  engine::Node sword_;   // where it sticks
  engine::Node ground_;  // what is below it is not seen
  paper::Figure body_;
  paper::Effect blade_, rabbit_, hole_, whip_, liquid_, smoke_;
  float fallen_ = 0;  // seconds
};

/// The player falls into the ash drift from far away, and is seen to come closer in its sky.
class FarFall {
 public:
  FarFall(engine::Node& player, const PlayerAnimation& look);

  void Play(float seconds);

 private:
  void Come(float share);

  const PlayerAnimation& look_;
  paper::Figure body_;
  engine::Tween come_{*this, &FarFall::Come};
};

}  // namespace game::player::view
