#include "drag_window.h"

#include <algorithm>
#include <cmath>

#include "engine/curve.h"
#include "spot.h"

namespace GameSystem::UI {

using engine::Point;

static const engine::Curve kSpring("soft 1:1");

DragWindow::DragWindow(engine::Node& window, engine::TouchArea& handle) : window_(window), handle_(handle) {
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
  spring_.Stop();
  Move(Inside(initial));
  shift_ = handle_.WorldPlace() - window_.WorldPlace();
}

void DragWindow::SetDeactive() {
  spring_.Stop();
  handle_.On(false);
}

void DragWindow::Move(Point place) {
  if (!initialized_) return;
  window_.Place({std::nearbyint(place.x), std::nearbyint(place.y)});
}

Point DragWindow::Inside(Point place) const {
  return {std::clamp(place.x, bounds_.left, bounds_.right), std::clamp(place.y, bounds_.bottom, bounds_.top)};
}

void DragWindow::Event_Press(const engine::Touch&) { OnPress(); }

void DragWindow::Event_Drag(const engine::Touch& finger) {
  spring_.Stop();
  Move(ToLayout(finger.Now) - shift_);
  OnMove();
}

void DragWindow::Event_Release(const engine::Touch&) {
  released_ = window_.Place();
  spring_.Start({.From = 0, .To = 1, .Length = 0.1f, .Along = &kSpring});
  OnRelease();
}

void DragWindow::Spring(float share) {
  window_.Place(released_ + (Inside(released_) - released_) * share);
  OnMove();
}

}  // namespace GameSystem::UI
