#pragma once

namespace GameSystem::World2D::PhantomObject::Effect {

/// Bubbles over who sleeps.
class SleepBubble {
 public:
  bool Animation(float viewX, float viewY);
  void SetUnvisibleAll();
  void SetSync_UpdateStage();
};

/// Bubbles over who is poisoned.
class PoisonBubble {
 public:
  void Animation(float viewX, float viewY);
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
