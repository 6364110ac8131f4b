#include "drag_window.h"

#include <algorithm>
#include <cmath>

#include "engine/curve.h"
#include "engine/screen.h"
#include "game/ui/ui_root.h"
#include "spot.h"

namespace game::ui {

using engine::Point;

static const engine::Curve kSpring("soft 1:1");  // slower and slower, from 0 to 1

DragWindow::DragWindow(engine::Node& window, engine::TouchArea& handle) : window_(window), wanted_(window.Place()) {
  handle.OnPress.To<&DragWindow::OnFingerDown>(*this);
  handle.OnDrag.To<&DragWindow::OnDrag>(*this);
  handle.OnEnd.To<&DragWindow::OnFingerEnd>(*this);
  handle.OnClick.To<&DragWindow::OnTap>(*this);
}

void DragWindow::LoadPlace(Point wanted, Measure measure) {
  measure_ = measure;
  wanted_ = wanted;
  Fit();
  Enable();
}

void DragWindow::OnFrame(float) {
  if (!engine::Screen::Get().Changed()) return;
  Fit();
  OnFit();
}

void DragWindow::Fit() {
  room_ = measure_();
  spring_.Stop();
  Move(Inside(room_.Origin + wanted_));
}

/// A window rests at whole units; only its way back is smooth.
void DragWindow::Move(Point place) { window_.Place({std::nearbyint(place.x), std::nearbyint(place.y)}); }

Point DragWindow::Inside(Point place) const {
  const engine::Box& bounds = room_.Bounds;
  return {std::clamp(place.x, bounds.left, bounds.right), std::clamp(place.y, bounds.bottom, bounds.top)};
}

void DragWindow::OnFingerDown(const engine::Touch& finger) {
  spring_.Stop();
  isMoved_ = false;
  grip_ = ToLayout(finger.Pressed) - window_.WorldPlace();  // where it is seen: a long card is lifted off its place
  OnPress();
}

void DragWindow::OnDrag(const engine::Touch& finger) {
  const Point before = window_.Place();
  Move(ToLayout(finger.Now) - grip_);
  isMoved_ |= window_.Place() != before;
  wanted_ = Inside(window_.Place()) - room_.Origin;
  OnMove();
}

void DragWindow::OnFingerEnd(const engine::Touch&) {
  released_ = window_.Place();
  spring_.Start({.From = 0, .To = 1, .Length = 0.1f, .Along = &kSpring});
  OnEnd();
}

void DragWindow::OnTap(const engine::Touch& finger) {
  if (!isMoved_) UIRoot::Get().Explain(ToLayout(finger.Pressed));
}

void DragWindow::Spring(float share) {
  window_.Place(released_ + (Inside(released_) - released_) * share);
  OnMove();
}

}  // namespace game::ui
