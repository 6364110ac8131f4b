#pragma once

namespace GameSystem::World2D::PhantomObject::Effect {

/// A dark sheet behind a moment that counts. It fades in real time; a weaker moment does not end a stronger one.
class BlackSheet {
 public:
  void Animation(float realTimeLength, int priority, float x, float y, float z, float startAlpha, float endAlpha);
  void Unvisible(int priority);
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
