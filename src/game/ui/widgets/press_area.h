#pragma once

#include "engine/touch.h"

namespace game::ui {

enum class Flick { NONE, LEFT, RIGHT, DOWN, UP };

/// Which way a finger went, if far enough; both ways are measured in screen widths.
Flick FindFlick(const engine::Touch& touch, float flickRatio);

/// A place that feels a finger, and tells after a moment that it is held.
class PressArea : public engine::Component {
 public:
  static constexpr float kHold = 0.2f;

  engine::Event<> OnPress;
  engine::Event<> OnHold;     ///< once, after 0.2 s
  engine::Event<> OnRelease;  ///< `Finger` and `HoldTime` tell how it was

  explicit PressArea(engine::TouchArea& area);

  bool IsActive() const { return area_.On(); }
  void IsActive(bool active) { area_.On(active); }

  const engine::Touch& Finger() const { return finger_; }
  float HoldTime() const { return holdTime_; }  ///< of the last press

 private:
  static constexpr float kForgotten = 600;

  void OnFingerDown(const engine::Touch& finger);
  void OnFingerUp(const engine::Touch& finger);
  void OnFrame(float seconds) override;

  engine::TouchArea& area_;
  engine::Touch finger_;
  float holdTime_ = 0;
  bool held_ = false;
};

}  // namespace game::ui
