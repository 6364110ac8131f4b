#pragma once

#include "effect_set.h"

namespace game::effect {

/// Dust of things that break.
class BreakSmokeList {
 public:
  void Play(float viewX, float viewY) { Play(0, viewX, viewY); }
  void Play(float delay, float viewX, float viewY);
  void PlaySmall(float viewX, float viewY);

 private:
  EffectSet smokes_{"BreakSmoke", 8};
};

/// Dust that a landing body throws to its sides.
class LandingSmokeList {
 public:
  void GoLeft(float delay, float x, float y) { smokes_.Next(x, y).Play("LEFT", 1, delay); }
  void GoRight(float delay, float x, float y) { smokes_.Next(x, y).Play("RIGHT", 1, delay); }
  void GoBothWays(float delay, float x, float y) { smokes_.Next(x, y).Play("BOTH", 1, delay); }

 private:
  EffectSet smokes_{"LandingSmoke", 8};
};

/// The cloud with long ears in which a rabbit comes and goes.
class RabbitSmoke {
 public:
  void Play(float x, float y) { smoke_.Next(x, y).Play("MOTION"); }

 private:
  EffectSet smoke_{"UsagiSmoke", 1};
};

struct Smoke {
  BreakSmokeList BreakSmoke;
  LandingSmokeList LandingSmoke;
  effect::RabbitSmoke RabbitSmoke;
};

/// Bubbles over who sleeps.
class SleepBubble {
 public:
  bool Play(float viewX, float viewY);  ///< false when there are too many already
  void HideAll() { bubbles_.Stop(); }

 private:
  EffectSet bubbles_{"SleepBubble", 16};
};

/// Bubbles over who is poisoned.
class PoisonBubble {
 public:
  void Play(float viewX, float viewY);
  void HideAll() { bubbles_.Stop(); }

 private:
  EffectSet bubbles_{"PoisonBubble", 16};
};

}  // namespace game::effect
