#include "push_button.h"

#include "engine/log.h"
#include "view.h"

namespace game::ui {

PushButton::PushButton(engine::Node& button, engine::Node& face, engine::TouchArea& area)
    : button_(button), face_(face), area_(area), level_(face.Y()) {
  area_.OnPress.To<&PushButton::OnFingerDown>(*this);
  area_.OnHold.To<&PushButton::OnHold>(*this);
  area_.OnRelease.To<&PushButton::OnFingerUp>(*this);
  Hide();
}

PushButton::PushButton(Button& button) : PushButton(button, button.Face, button.Touch) { sheet_ = &button; }

void PushButton::Chosen(bool chosen) {
  chosen_ = chosen;
  ShowDepth(0);
}

void PushButton::Show(bool canPush, int slideDistance) {
  CancelAll();
  const bool shown = IsShown();
  available_ = canPush;
  count_ = 0;
  if (!shown) distance_ = slideDistance;
  button_.Visible(true);
  area_.IsActive(true);
  if (!available_) {
    ShowDepth(distance_);
  } else if (shown) {
    ShowDepth(0);
  } else {
    Rise();
  }
}

void PushButton::Hide() {
  CancelAll();
  available_ = false;  // a finger may still be on it
  button_.Visible(false);
  area_.IsActive(false);
}

void PushButton::OnFingerDown() {
  if (!available_) return;
  CancelAll();
  count_ = 0;
  Sink();
}

void PushButton::OnHold() {
  if (available_) OnHoldStart();
}

void PushButton::OnFingerUp() {
  if (!available_) return;
  CancelAll();
  count_ = 0;
  Rise();
  if (area_.HoldTime() >= PressArea::kHold) return OnHoldRelease();
  if (!area_.Finger().IsLost && FindFlick(area_.Finger(), kFlickRatio) == Flick::NONE) OnClick();
}

void PushButton::Sink() {
  if (distance_ <= 0) return;
  engine::LogInformation("SlidePress:", count_);
  ShowDepth(count_);
  if (count_++ < distance_) After<&PushButton::Sink>(kStep);
}

void PushButton::Rise() {
  if (distance_ <= 0) return;
  ShowDepth(distance_ - count_);
  if (count_++ < distance_) After<&PushButton::Rise>(kStep);
}

void PushButton::ShowDepth(int depth) {
  if (sheet_) return sheet_->State(depth > 0 ? "pressed" : chosen_ ? "chosen" : "");
  const auto deep = static_cast<float>(depth);
  face_.Y(level_ - deep);
  face_.Alpha(distance_ > 0 ? 1 - 0.5f * deep / static_cast<float>(distance_) : 1);
}

}  // namespace game::ui
