#pragma once

#include "effect_set.h"

namespace game::effect {

/// Dust of things that break.
class BreakSmoke {
 public:
  void Play(float x, float y) { Play(0, x, y); }
  void Play(float delay, float x, float y) { smokes_.Next(x, y).Play("BURST", 1, delay); }
  void PlaySmall(float x, float y);

 private:
  EffectSet smokes_{"BreakSmoke", 8};
};

/// Dust that a landing body throws to its sides.
class LandingSmoke {
 public:
  void GoLeft(float delay, float x, float y) { smokes_.Next(x, y).Play("LEFT", 1, delay); }
  void GoRight(float delay, float x, float y) { smokes_.Next(x, y).Play("RIGHT", 1, delay); }
  void GoBothWays(float delay, float x, float y) { smokes_.Next(x, y).Play("BOTH", 1, delay); }

 private:
  EffectSet smokes_{"LandingSmoke", 8};
};

struct Smoke {
  effect::BreakSmoke BreakSmoke;
  effect::LandingSmoke LandingSmoke;
  EffectSet RabbitSmoke{"UsagiSmoke", 1};  ///< the cloud with long ears in which a rabbit comes and goes
};

/// Bubbles over who sleeps.
class SleepBubble {
 public:
  void Play(float x, float y);
  void Hide() { bubbles_.Hide(); }

 private:
  EffectSet bubbles_{"SleepBubble", 16};
};

/// Bubbles that rise from all over a poisoned body.
class PoisonBubble {
 public:
  void Play(float x, float y);
  void Hide() { bubbles_.Hide(); }

 private:
  EffectSet bubbles_{"PoisonBubble", 16};
};

}  // namespace game::effect
