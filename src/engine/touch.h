#pragma once

#include "component.h"
#include "event.h"
#include "node.h"

namespace engine {

/// A finger on the screen, in pixels from the lower left.
struct Touch {
  Point Pressed;  ///< where it came down
  Point Now;
  bool IsLost = false;  ///< the system took it away: that is no tap
};

/// A place of the interface that feels fingers, whatever can be seen there.
///
/// The topmost one that is on takes the press. The finger is its own until it leaves the screen: wherever it moves, and
/// also when the area is switched off meanwhile. With several fingers, each has its own press and release.
class TouchArea : public Node, private Component {  // a component knows when it is removed
 public:
  TouchArea(Node& parent, Point size, Point place = {});

  Event<const Touch&> OnPress;
  Event<const Touch&> OnDrag;  ///< every movement
  Event<const Touch&> OnRelease;
  Event<const Touch&> OnClick;  ///< after the release, if the finger is still on it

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
  int number_;  // by which a finger finds its area again; no later one has it
};

}  // namespace engine
