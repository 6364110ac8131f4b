#pragma once

#include <deque>

#include "game/forward.h"
#include "game/paper/effect.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

/// Arrows that stick in the player for a second.
class ShootDamage_PinArrow {
 public:
  explicit ShootDamage_PinArrow(engine::Node& player);

  bool Animation(ENUM::ShootEffect shootEffect);  ///< false for what is no arrow

 private:
  std::deque<paper::Effect> arrows_;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::View
