#pragma once

#include "cutting.h"
#include "engine/touch.h"
#include "writing.h"

namespace game::ui {

/// A knob on a way from 0 to 1. It follows the finger at once. Its place is the middle of the way.
class Slider : public engine::Node {
 public:
  engine::Event<> OnChange;  ///< the player moved it
  engine::Event<> OnRelease;

  Slider(engine::Node& parent, const LayoutPart& part, engine::Point place);

  float Value() const { return value_; }
  void Value(float share);                   ///< reports nothing
  void Steps(int steps) { steps_ = steps; }  ///< it stands only at so many places; 0: anywhere

  engine::TouchArea Touch;

 private:
  void OnMove(const engine::Touch& finger);
  void OnFingerUp(const engine::Touch&) { OnRelease(); }

  float length_;
  Gauge way_;
  Pic knob_;
  float value_ = 0;
  int steps_ = 0;
};

}  // namespace game::ui
