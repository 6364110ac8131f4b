#pragma once

#include <deque>

#include "engine/tween.h"
#include "game/effect/effect_set.h"
#include "game/forward.h"

namespace game::enemy::view {

/// Shows on the ground where a shot that is being prepared will land: it follows the player within the enemy's reach.
class ShootMarker : engine::Component {
 public:
  explicit ShootMarker(const EnemyLogic& logic);

  void OnChargeStart();
  void OnAttackStart() { Hide(); }
  void Recolour();  ///< the player's HP or guard has changed
  void Hide();
  void Clear();  ///< at once

 private:
  void OnFrame(float seconds) override;
  void Follow();

  const EnemyLogic& logic_;
  engine::Node place_;
  paper::Effect mark_;
  paper::Effect tag_;
  engine::Tween x_{place_, &engine::Node::X};
  engine::Tween y_{place_, &engine::Node::Y};
  float timer_ = 0;
  int cellX_ = 0, cellY_ = 0;
  int minX_ = 0, row_ = 0;  // the reach
};

/// A little clock where a shot will land.
class LandingMarker {
 public:
  void OnTrigger(const Bullet& bullet);
  void Hide() { clocks_.Stop(); }

 private:
  effect::EffectSet clocks_{"LandingMarker", 4};
};

/// The player's arrows that stick in an enemy.
class PinArrow {
 public:
  explicit PinArrow(engine::Node& enemy);

  void Show(float delay);
  void HideOne(float delay);
  void HideAll(float delay);

 private:
  struct Arrow {
    Arrow(engine::Node& enemy, std::string_view state);
    void Hide(float delay) { Alpha.Start({.To = 0, .Delay = delay}); }

    paper::Effect Picture;
    engine::Tween Alpha{Picture, &engine::Node::Alpha};
  };

  std::deque<Arrow> arrows_;
  std::size_t count_ = 0;
};

}  // namespace game::enemy::view
