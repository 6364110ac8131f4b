#pragma once

#include "game/forward.h"

namespace engine {
struct Colour;
}

namespace GameSystem::World2D::PhantomObject::Effect {

/// The numbers that leap from a body whose HP changes.
class NumberList {
 public:
  void Animation(const Enemy::Logic::LogicRoot& enemy);  ///< its latest change
  void Animation(const Player::Model::PlayerModel& player);
  void Animation(float invokeTime, float timeLength, int number, float x, float y, float animationX, float animationY,
                 float scale, engine::Colour frameColor, engine::Colour bodyColor);
  void ToHeal(float x, float y, int number);
  void ToUnvisible();
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
