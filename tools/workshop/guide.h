#pragma once

#include "engine/frame.h"
#include "engine/label.h"
#include "engine/touch.h"

/// Two lines that cross below the finger, and their place in the units of the interface's layouts. It takes all
/// touches.
class Guide {
 public:
  Guide();

 private:
  void OnTouch(const engine::Touch& finger);
  void Show(engine::Point place);

  engine::TouchArea area_;
  engine::Frame across_, down_;
  engine::Label place_{area_, 6};
};
