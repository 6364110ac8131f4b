#pragma once

#include "effect_set.h"

namespace game::effect {

/// A ring of light that lasts as long as what it shows is meant to last: nothing cuts it short.
class CircleLight {
 public:
  void Play(float seconds, float x, float y, engine::Colour colour, bool isReversed = false);  ///< reversed: it shrinks
  void Parry(float seconds, float x, float y);  ///< for so long the hero may parry
  void Dodge(float seconds, float x, float y);  ///< for so long blows miss him
  void Guard(float seconds, float x, float y);  ///< he raises his guard
  void Wake(float seconds, float x, float y);   ///< something comes to life

 private:
  void Show(const char* state, float seconds, engine::Point place, engine::Colour colour);

  EffectSet rings_{"CircleLight", 6};
};

/// Balls of light that rise around the hero, more and more of them while he pulls at a sword.
class LightBall : engine::Component {
 public:
  void Hold(float x, float y);
  void Release() { Disable(); }  ///< those that rise go on; the next hold keeps the pace
  void Hide();                   ///< the next ones come slowly again

 private:
  static constexpr float kLongestPause = 0.96f;  // seconds

  void OnFrame(float seconds) override;

  EffectSet balls_{"LightBall", 8, kFrontObjectDepth - 540};  // in front of the light pole
  engine::Point place_;
  float sinceLast_ = 0;
  float pause_ = kLongestPause;  // from ball to ball
};

}  // namespace game::effect
