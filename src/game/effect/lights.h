#pragma once

#include "effect_set.h"

namespace game::effect {

/// A ring of light that lasts as long as what it shows.
class CircleLightList {
 public:
  void Play(float seconds, float x, float y, float shiftX, float shiftY, engine::Colour colour, bool reverse);
  void Parry(float seconds, float x, float y, bool enemy);
  void Guard(float seconds, float x, float y, bool enemy);
  void Dodge(float seconds, float x, float y, bool enemy);
  void Wake(float seconds, float x, float y);  ///< something comes to life

 private:
  void Show(const char* state, float seconds, engine::Point place, engine::Colour colour);

  EffectSet rings_{"CircleLight", 6};
};

/// Sparkles of healing.
class HealLightList {
 public:
  void Play(float x, float y) { sparkles_.Next(x, y).Play("MOTION"); }

 private:
  EffectSet sparkles_{"HealLight", 4};
};

/// Stars that circle a stunned head.
class StunStar {
 public:
  void Play(float seconds, float viewX, float viewY);
  void Hide() { stars_.Stop(); }

 private:
  EffectSet stars_{"StunStar", 4};
};

/// The light of a cut that is over before it is seen.
class FlashCutLight {
 public:
  void Play(float viewX, float viewY, float seconds) { light_.Next(viewX, viewY).PlayOver("MOTION", seconds); }
  void Hide() { light_.Stop(); }

 private:
  EffectSet light_{"IssenLight", 1, 128};
};

/// A pole of light that stands on the hero.
class LightPole {
 public:
  void Play(float viewX, float viewY) { pole_.Next(viewX, viewY).Play("MOTION"); }
  void Hide() { pole_.Stop(); }

 private:
  EffectSet pole_{"LightPole", 1, kFrontObjectDepth - 512};
};

/// Balls of light that rise ever faster while something is held.
class LightBall : engine::Component {
 public:
  void Hold(float viewX, float viewY);
  void Release() { Disable(); }  ///< those that rise already go on
  void HideAll();                ///< the next ones rise slowly again

 private:
  static constexpr float kSlowest = 0.96f;

  void OnFrame(float seconds) override;

  EffectSet balls_{"LightBall", 8, kFrontObjectDepth - 540};
  engine::Point place_;
  float timer_ = 0;
  float betweenTime_ = kSlowest;
};

}  // namespace game::effect
