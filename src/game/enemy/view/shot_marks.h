#pragma once

#include <deque>

#include "engine/tween.h"
#include "game/effect/effect_set.h"
#include "game/forward.h"

namespace game::enemy::view {

/// While an enemy charges for a shot, this marks the ground where it would land.
class ShootMarker : engine::Component {
 public:
  explicit ShootMarker(const EnemyLogic& logic);

  void OnChargeStart();  ///< the mark starts under the enemy
  void Recolour();       ///< the player's HP or guard has changed
  void Hide();
  void Clear();  ///< at once

 private:
  void OnFrame(float seconds) override;

  const EnemyLogic& logic_;
  engine::Node place_;
  paper::Effect mark_;
  paper::Effect tag_;  // tells in words that no guard or no parry stops the shot
  engine::Tween x_{place_, &engine::Node::X};
  engine::Tween y_{place_, &engine::Node::Y};
  float time_ = 0;
  int cellX_ = 0, cellY_ = 0;  // where the mark is, or is on its way to
};

/// A little clock that runs on the ground until a shot lands there.
class LandingMarker {
 public:
  void OnTrigger(const Bullet& bullet);
  void Hide() { clocks_.Hide(); }

 private:
  effect::EffectSet clocks_{"LandingMarker", 4};
};

/// Draws the player's arrows that stick in an enemy: four at most, and one less for each that comes out.
class PinArrow {
 public:
  explicit PinArrow(engine::Node& enemy);

  void Show();
  void HideOne();
  void HideAll();

 private:
  struct Arrow {
    Arrow(engine::Node& enemy, std::string_view state);
    void Hide() { Alpha.Start({.To = 0}); }

    paper::Effect Picture;
    engine::Tween Alpha{Picture, &engine::Node::Alpha};
  };

  std::deque<Arrow> arrows_;
  std::size_t count_ = 0;  // so many of them are seen
};

}  // namespace game::enemy::view
