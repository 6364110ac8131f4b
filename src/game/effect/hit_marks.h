#pragma once

#include "effect_set.h"
#include "game/forward.h"

namespace game::effect {

/// The cut or the burst where a blow lands.
class HitMark {
 public:
  void Play(OnDamageEffect effectName, float viewX, float viewY);

 private:
  EffectSet slashes_{"Slash", 8};
  EffectSet smashes_{"Smash", 4};
};

/// The flash where weapons meet.
class FlashLightList {
 public:
  void Play(float x, float y, bool isPlayer, bool isEnemy);

 private:
  EffectSet flashes_{"FlashLight", 4};
};

/// The shield of light that stops a blow.
class GuardCircleList {
 public:
  void Play(float x, float y, float shiftX, float shiftY, float speed, bool flip);

 private:
  EffectSet circles_{"GuardCircle", 4};
};

/// The crossed sparks of a parry.
class ParryLight {
 public:
  void Play(float viewX, float viewY);

 private:
  EffectSet sparks_{"ParryLight", 8};
  int count_ = 0;
};

/// Scraps of soot that fly from a dark blow.
class BlackFlareList {
 public:
  void Play(float viewX, float viewY);

 private:
  EffectSet flares_{"BlackFlare", 6};
};

}  // namespace game::effect
