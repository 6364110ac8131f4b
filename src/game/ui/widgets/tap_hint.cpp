#include "tap_hint.h"

namespace GameSystem::UI {

constexpr float kPatience = 2.5f, kTap = 1.1f, kHold = 1.6f;

TapHint::TapHint(engine::Node& parent, std::function<bool()> isAwaited)
    : View(parent, "TapHint"), isAwaited_(std::move(isAwaited)) {
  Wait();
}

void TapHint::Wait() {
  untilTap_ = kPatience;
  Visible(false);
}

HoldHint::HoldHint(engine::Node& parent) : View(parent, "HoldHint") { Visible(false); }

void HoldHint::Show() {
  Hide();
  Visible(true);
  presses_ = 2;
  Press();
}

void HoldHint::Press() {
  if (presses_-- == 0) return Hide();
  Play("HOLD", kHold);
  After<&HoldHint::Press>(kHold);
}

void HoldHint::Hide() {
  CancelAll();
  Visible(false);
}

void TapHint::OnFrame(float seconds) {
  if (!isAwaited_()) return Wait();
  View::OnFrame(seconds);
  untilTap_ -= seconds;
  if (untilTap_ > 0) return;
  untilTap_ = kTap;
  Visible(true);
  Play("TAP", kTap);
}

}  // namespace GameSystem::UI
