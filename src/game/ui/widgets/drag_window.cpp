#include "drag_window.h"

#include <algorithm>
#include <cmath>

#include "engine/curve.h"
#include "spot.h"

namespace GameSystem::UI {

using engine::Point;

static const engine::Curve kSpring("soft 1:1");

DragWindow::DragWindow(engine::Node& window, engine::TouchArea& handle)
    : window_(window), handle_(handle), springX_(window, &engine::Node::X), springY_(window, &engine::Node::Y) {
  handle.OnPress.To<&DragWindow::Event_Press>(*this);
  handle.OnDrag.To<&DragWindow::Event_Drag>(*this);
  handle.OnRelease.To<&DragWindow::Event_Release>(*this);
}

void DragWindow::SetContentSize_ToLoad(Point initial, const engine::Box& bounds) {
  if (initialized_) return;
  initialized_ = true;
  SetContentSize_ToInitial(initial, bounds);
}

void DragWindow::SetContentSize_ToInitial(Point initial, const engine::Box& bounds) {
  bounds_ = bounds;
  Move({std::clamp(initial.x, bounds.left, bounds.right), std::clamp(initial.y, bounds.bottom, bounds.top)});
  shift_ = handle_.WorldPlace() - window_.WorldPlace();
}

void DragWindow::SetDeactive() {
  springX_.Stop();
  springY_.Stop();
  handle_.On(false);
}

void DragWindow::Move(Point place) {
  if (!initialized_) return;
  window_.Place({std::nearbyint(place.x), std::nearbyint(place.y)});
}

void DragWindow::Event_Press(const engine::Touch&) { OnPress(); }

void DragWindow::Event_Drag(const engine::Touch& finger) {
  Move(ToLayout(finger.Now) - shift_);
  OnDrag();
}

void DragWindow::Event_Release(const engine::Touch&) {
  const auto spring = [](engine::Tween& tween, float now, float least, float most) {
    const float inside = std::clamp(now, least, most);
    if (now != inside) tween.Start({.From = now, .To = inside, .Length = 0.1f, .Along = &kSpring});
  };
  spring(springX_, window_.X(), bounds_.left, bounds_.right);
  spring(springY_, window_.Y(), bounds_.bottom, bounds_.top);
  OnRelease();
}

}  // namespace GameSystem::UI
