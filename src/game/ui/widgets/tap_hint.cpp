#include "tap_hint.h"

namespace GameSystem::UI {

constexpr float kPatience = 2.5f, kTap = 1.1f;

TapHint::TapHint(engine::Node& parent, std::function<bool()> isAwaited)
    : View(parent, "TapHint"), isAwaited_(std::move(isAwaited)) {
  Wait();
}

void TapHint::Wait() {
  untilTap_ = kPatience;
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
