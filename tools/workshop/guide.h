#pragma once

#include "engine/frame.h"
#include "engine/label.h"
#include "engine/touch.h"

/// Two lines through the finger, and their place as the layouts of the interface count it. All fingers belong to it.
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
