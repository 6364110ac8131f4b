#include "push_button.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "engine/screen.h"
#include "view.h"

namespace game::ui {

constexpr float kHold = 0.2f;      // seconds until a touch is a hold
constexpr float kSinking = 0.08f;  // seconds until the button is down, or up again
constexpr float kFlick = 0.18f;    // of the screen's width: a finger that moved so far does not click

PushButton::PushButton(Button& button) : button_(button) {
  button.Touch.OnPress.To<&PushButton::OnFingerDown>(*this);
  button.Touch.OnRelease.To<&PushButton::OnFingerUp>(*this);
  button.Touch.OnEnd.To<&PushButton::OnFingerEnd>(*this);
  hold_.OnEnd.To<&PushButton::OnHold>(*this);
  Hide();
}

void PushButton::Chosen(bool chosen) {
  chosen_ = chosen;
  Rest();
}

void PushButton::Show() {
  CancelAll();
  if (button_.Visible()) return Rest();
  button_.Visible(true);
  Rise();  // it appears pressed, and comes up
}

void PushButton::Hide() {
  CancelAll();
  hold_.Stop();
  button_.Visible(false);
}

void PushButton::OnFingerDown(const engine::Touch&) {
  CancelAll();
  hold_.Start(kHold);
  engine::LogInformation("SlidePress:", 0);  // only for the log: how far it has sunk
  After<&PushButton::Sink>(kSinking);
}

void PushButton::OnFingerUp(const engine::Touch& finger) {
  if (!hold_.Enabled()) return OnHoldRelease();
  const engine::Point way = (finger.Now - finger.Pressed) * (1 / engine::Screen::Get().Size().x);
  if (std::max(std::abs(way.x), std::abs(way.y)) < kFlick) OnClick();
}

void PushButton::OnFingerEnd(const engine::Touch&) {
  hold_.Stop();
  CancelAll();
  Rise();
  OnHoldEnd();
}

void PushButton::Sink() {
  engine::LogInformation("SlidePress:", 1);
  button_.State("pressed");
}

/// Also after a tap that was too short for the button to sink: the player sees that it was felt.
void PushButton::Rise() {
  button_.State("pressed");
  After<&PushButton::Rest>(kSinking);
}

void PushButton::Rest() { button_.State(chosen_ ? "chosen" : ""); }

}  // namespace game::ui
