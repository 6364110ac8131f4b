#include "key_button.h"

#include <algorithm>
#include <array>

namespace GameSystem::UI {

constexpr int kUp = 1, kDown = 5;

KeyButton::KeyButton(Paper& key) : key_(key) { SetUnvisible(); }

void KeyButton::SetVisualize(bool stateOnPress, bool animation, float animationTimeLength) {
  if (IsVisualized() && stateOnPress == pressed_) return;
  key_.Visible(true);
  pressed_ = stateOnPress;
  if (animation) return Play(pressed_ ? Motion::PRESS : Motion::RELEASE, animationTimeLength);
  Disable();
  Show(pressed_ ? kDown : kUp);
}

void KeyButton::SetUnvisible() {
  Disable();
  pressed_ = false;
  key_.Visible(false);
}

void KeyButton::OnPress(float timeLength) {
  if (!IsVisualized() || pressed_) return;
  pressed_ = true;
  Play(Motion::PRESS, timeLength);
}

void KeyButton::OnRelease(float timeLength) {
  if (!IsOnPress()) return;
  pressed_ = false;
  Play(Motion::RELEASE, timeLength);
}

void KeyButton::OnClick(float timeLength) {
  if (IsVisualized() && !pressed_) Play(Motion::CLICK, timeLength);
}

void KeyButton::Play(Motion motion, float timeLength) {
  motion_ = motion;
  time_ = 0;
  length_ = timeLength;
  Enable();
  Show(motion == Motion::RELEASE ? kDown : kUp);
}

void KeyButton::Show(int picture) {
  if (picture == picture_) return;
  picture_ = picture;
  const char name[] = {static_cast<char>('0' + picture), 0};
  key_.State(name);
}

void KeyButton::OnFrame(float seconds) {
  time_ += seconds;
  const float share = length_ > 0 ? std::min(time_ / length_, 1.f) : 1;
  if (share >= 1) Disable();
  float depth = share;
  if (motion_ == Motion::RELEASE) depth = 1 - share;
  if (motion_ == Motion::CLICK) depth = share < 0.5f ? share * 2 : 2 - share * 2;
  constexpr std::array kFrom{0.f, 0.43f, 0.7f, 0.87f, 1.f};  // the finger slows down on its way
  Show(kUp + static_cast<int>(std::ranges::upper_bound(kFrom, depth) - kFrom.begin()) - 1);
}

}  // namespace GameSystem::UI
