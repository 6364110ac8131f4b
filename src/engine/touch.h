#pragma once

#include <memory>

#include "component.h"
#include "event.h"
#include "node.h"

namespace engine {

/// A finger on the screen, in pixels from the lower left.
struct Touch {
  Point Pressed;  ///< where it came down
  Point Now;
};

/// A place of the interface that feels fingers, whatever can be seen there.
///
/// The topmost one that is on takes the press. The finger is its own until it leaves the screen, wherever it moves. An
/// area that is hidden or switched off meanwhile loses it. With several fingers, each has its own press and end.
class TouchArea : public Node, private Component {  // a component knows when it is removed
 public:
  TouchArea(Node& parent, Point size, Point place = {});

  Event<const Touch&> OnPress;
  Event<const Touch&> OnDrag;     ///< every movement
  Event<const Touch&> OnRelease;  ///< the player lifts the finger, wherever it is
  Event<const Touch&> OnEnd;      ///< after that, and also when the area loses the finger or the system takes it
  Event<const Touch&> OnClick;    ///< at last, if the player has lifted it from the area

  bool OneFinger = false;  ///< while a finger is on it, it swallows all others

  bool On() const { return on_; }  ///< one that is hidden or faint feels nothing either
  void On(bool on) { on_ = on; }

  Point Size() const { return size_; }  ///< around its place
  void Size(Point size) { size_ = size; }

  bool Holds(Point place) const;  ///< a place of the interface

 private:
  friend class Fingers;

  Point size_;
  bool on_ = true;
  std::shared_ptr<TouchArea> self_{this, [](auto) {}};  // by which a finger knows whether it is still there
};

}  // namespace engine
