#include "key_button.h"

#include <algorithm>
#include <array>

namespace game::ui {

constexpr int kDown = 5;

KeyButton::KeyButton(Paper& key)
    : KeyButton(key, [&key](int picture) {
        const char name[] = {static_cast<char>('0' + picture), 0};
        key.State(name);
      }) {}

KeyButton::KeyButton(engine::Node& key, std::function<void(int)> show) : key_(key), show_(std::move(show)) { Hide(); }

void KeyButton::Show(bool stateOnPress, bool animation, float animationTime) {
  if (IsShown() && stateOnPress == pressed_) return;
  key_.Visible(true);
  pressed_ = stateOnPress;
  if (animation) return Play(animationTime);
  Disable();
  Show(pressed_ ? kDown : up_);
}

void KeyButton::Hide() {
  Disable();
  pressed_ = false;
  key_.Visible(false);
}

void KeyButton::OnPress(float seconds) {
  if (!IsShown() || pressed_) return;
  pressed_ = true;
  Play(seconds);
}

void KeyButton::OnRelease(float seconds) {
  if (!IsPressed()) return;
  pressed_ = false;
  Play(seconds);
}

void KeyButton::Play(float seconds) {
  time_ = 0;
  length_ = seconds;
  Enable();
  Show(pressed_ ? up_ : kDown);
}

void KeyButton::Show(int picture) {
  picture = std::max(picture, up_);
  if (picture == picture_) return;
  picture_ = picture;
  show_(picture);
}

void KeyButton::OnFrame(float seconds) {
  time_ += seconds;
  const float share = length_ > 0 ? std::min(time_ / length_, 1.f) : 1;
  if (share >= 1) Disable();
  constexpr std::array kFrom{0.f, 0.43f, 0.7f, 0.87f, 1.f};  // it is fastest at the end, either way
  const auto pictures = [&](float time) {
    return static_cast<int>(std::ranges::upper_bound(kFrom, time) - kFrom.begin());
  };
  Show(pressed_ ? pictures(share) : kDown + 1 - pictures(share));
}

}  // namespace game::ui
