#include "tap_hint.h"

namespace game::ui {

constexpr float kTap = 1.1f, kHold = 1.6f;  // seconds that each movement of the finger takes

TapHint::TapHint(engine::Node& parent, std::string_view words, float patience, std::function<bool()> isAwaited,
                 bool holds)
    : View(parent, "TapHint"), isAwaited_(std::move(isAwaited)), patience_(patience), holds_(holds) {
  if (!words.empty()) State(words, true);
  Wait();
}

void TapHint::Wait() {
  untilTap_ = patience_;
  Visible(false);
}

void TapHint::OnFrame(float seconds) {
  if (!isAwaited_()) return Wait();
  View::OnFrame(seconds);
  untilTap_ -= seconds;
  if (untilTap_ > 0) return;
  untilTap_ = holds_ ? kHold : kTap;
  Visible(true);
  Play(holds_ ? "HOLD" : "TAP", untilTap_);
}

HoldHint::HoldHint(engine::Node& parent) : View(parent, "TapHint") { Visible(false); }

void HoldHint::Show() { Begin(2); }

void HoldHint::Stay() { Begin(kEndless); }

void HoldHint::Begin(int presses) {
  Hide();
  Visible(true);
  presses_ = presses;
  Press();
}

void HoldHint::Press() {
  if (presses_ != kEndless && presses_-- == 0) return Hide();
  Play("HOLD", kHold);
  After<&HoldHint::Press>(kHold);
}

void HoldHint::Hide() {
  CancelAll();
  Visible(false);
}

}  // namespace game::ui
