#pragma once

#include "engine/label.h"
#include "engine/touch.h"

/// Two lines that cross below the finger, and their place in the units of the interface's layouts. It takes all
/// touches.
class Ruler {
 public:
  Ruler();

 private:
  void OnTouch(const engine::Touch& finger);
  void Show(engine::Point place);

  /// The lines. They cross at its place.
  struct Cross : engine::Node {
    explicit Cross(Node& parent) : Node(parent) {}
    void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
  };

  engine::TouchArea area_;
  Cross cross_{area_};
  engine::Label place_{area_, 6};
};
