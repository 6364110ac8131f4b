#pragma once

#include "effect_set.h"
#include "game/forward.h"

namespace game::effect {

/// The cut or the burst where a blow lands.
class HitMark {
 public:
  void Play(OnDamageEffect mark, float x, float y);  ///< nothing when it is neither a cut nor a burst

 private:
  EffectSet slashes_{"Slash", 8};
  EffectSet smashes_{"Smash", 4};
};

/// A flash, mostly where weapons meet.
class FlashLight {
 public:
  void Play(float x, float y, bool toTheLeft);

 private:
  EffectSet flashes_{"FlashLight", 4};
};

/// The shield of light that stops a blow, in front of who is struck: the hero looks to the right, his foes to the left.
class GuardCircle {
 public:
  void Play(float x, float y, bool isFoe);

 private:
  EffectSet circles_{"GuardCircle", 4};
};

/// The crossed sparks of a parry.
class ParryLight {
 public:
  void Play(float x, float y);

 private:
  EffectSet sparks_{"ParryLight", 8};
  bool isUpright_ = false;  // the next cross; every other one is slanted
};

}  // namespace game::effect
