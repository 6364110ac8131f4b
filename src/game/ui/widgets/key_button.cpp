#include "key_button.h"

#include <algorithm>
#include <array>

namespace game::ui {

constexpr int kDown = 5;

KeyButton::KeyButton(Paper& key) : KeyButton(key, [&key](int picture) { key.State(std::to_string(picture)); }) {}

KeyButton::KeyButton(engine::Node& key, std::function<void(int)> show) : key_(key), show_(std::move(show)) { Hide(); }

void KeyButton::Show(bool pressed, float seconds) {
  if (IsShown() && pressed == pressed_) return;
  key_.Visible(true);
  pressed_ = pressed;
  if (seconds > 0) return Move(seconds);
  Disable();
  ShowPicture(pressed_ ? kDown : up_);
}

void KeyButton::Hide() {
  Disable();
  pressed_ = false;
  key_.Visible(false);
}

void KeyButton::Press(float seconds) {
  pressed_ = true;
  Move(seconds);
}

void KeyButton::Release(float seconds) {
  if (!pressed_) return;
  pressed_ = false;
  Move(seconds);
}

void KeyButton::Move(float seconds) {
  time_ = 0;
  length_ = seconds;
  Enable();
  ShowPicture(pressed_ ? up_ : kDown);
}

void KeyButton::ShowPicture(int picture) {
  picture = std::max(picture, up_);
  if (picture == picture_) return;
  picture_ = picture;
  show_(picture);
}

void KeyButton::OnFrame(float seconds) {
  time_ += seconds;
  const float share = std::min(time_ / length_, 1.f);
  if (share >= 1) Disable();
  constexpr std::array kNext{0.f, 0.43f, 0.7f, 0.87f, 1.f};  // when each picture begins: the movement gets faster
  const int step = static_cast<int>(std::ranges::upper_bound(kNext, share) - kNext.begin());
  ShowPicture(pressed_ ? step : kDown + 1 - step);
}

}  // namespace game::ui
