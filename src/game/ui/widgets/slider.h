#pragma once

#include "cutting.h"
#include "engine/touch.h"
#include "writing.h"

namespace game::ui {

/// A knob on a bar from 0 to 1. It jumps to the finger and follows it. The node's place is the middle of the bar.
class Slider : public engine::Node {
 public:
  engine::Event<> OnChange;  ///< the player moved it

  Slider(engine::Node& parent, const LayoutPart& part, engine::Point place);

  float Value() const { return value_; }
  void Value(float share);               ///< reports nothing
  void OnlyEnds() { onlyEnds_ = true; }  ///< from now on only 0 and 1 are possible

  engine::TouchArea Touch;

 private:
  void OnMove(const engine::Touch& finger);

  float length_;
  Gauge bar_;
  Pic knob_;
  float value_ = 0;
  bool onlyEnds_ = false;
};

}  // namespace game::ui
