#include "slider.h"

#include <algorithm>
#include <cmath>

#include "spot.h"

namespace game::ui {

using engine::Point;

static LayoutPart BarOf(float length) {
  return {.Kind = "gauge", .Size = {length, 3.2f}, .Words = {"earth", "none", "soft"}};
}

Slider::Slider(Node& parent, const LayoutPart& part, Point place)
    : Node(parent, place),
      Touch(*this, part.Room().Size(), part.Room().Middle()),
      length_(part.Numbers.at(0)),
      bar_(*this, BarOf(length_), {-length_ / 2, 0}),
      knob_(*this, {.Kind = "pic", .Numbers = {0.82f}, .Words = {"knob"}}, {-length_ / 2, 0}) {
  Touch.OneFinger = true;
  Touch.OnPress.To<&Slider::OnMove>(*this);
  Touch.OnDrag.To<&Slider::OnMove>(*this);
  bar_.Value(0);
}

void Slider::Value(float share) {
  value_ = std::clamp(share, 0.f, 1.f);
  if (onlyEnds_) value_ = std::nearbyint(value_);
  bar_.Value(value_);
  knob_.X(length_ * (value_ - 0.5f));
}

void Slider::OnMove(const engine::Touch& finger) {
  const float before = value_;
  Value((ToLayout(finger.Now).x - WorldPlace().x) / length_ + 0.5f);
  if (value_ != before) OnChange();
}

}  // namespace game::ui
