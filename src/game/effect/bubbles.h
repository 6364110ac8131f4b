#pragma once

#include "effect_set.h"

namespace GameSystem::World2D::PhantomObject::Effect {

/// Bubbles over who sleeps.
class SleepBubble {
 public:
  bool Animation(float viewX, float viewY);  ///< false when there are too many already
  void SetUnvisibleAll() { bubbles_.Stop(); }

 private:
  EffectSet bubbles_{"SleepBubble", 16};
};

/// Bubbles over who is poisoned.
class PoisonBubble {
 public:
  void Animation(float viewX, float viewY);
  void SetUnvisibleAll() { bubbles_.Stop(); }

 private:
  EffectSet bubbles_{"PoisonBubble", 16};
};

}  // namespace GameSystem::World2D::PhantomObject::Effect
