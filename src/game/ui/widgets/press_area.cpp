#include "press_area.h"

#include "engine/screen.h"

namespace game::ui {

Flick FindFlick(const engine::Touch& touch, float flickRatio) {
  const engine::Point way = (touch.Now - touch.Pressed) * (1 / engine::Screen::Get().Size().x);
  if (way.x <= -flickRatio) return Flick::LEFT;
  if (way.x >= flickRatio) return Flick::RIGHT;
  if (way.y <= -flickRatio) return Flick::DOWN;
  return way.y >= flickRatio ? Flick::UP : Flick::NONE;
}

PressArea::PressArea(engine::TouchArea& area) : area_(area) {
  area.OnPress.To<&PressArea::OnFingerDown>(*this);
  area.OnRelease.To<&PressArea::OnFingerUp>(*this);
}

void PressArea::OnFingerDown(const engine::Touch& finger) {
  finger_ = finger;
  holdTime_ = 0;
  held_ = false;
  Enable();
  OnPress();
}

void PressArea::OnFingerUp(const engine::Touch& finger) {
  finger_ = finger;
  Disable();
  OnRelease();
}

void PressArea::OnFrame(float seconds) {
  holdTime_ += seconds;
  if (holdTime_ >= kForgotten) Disable();
  if (held_ || holdTime_ < kHold) return;
  held_ = true;
  OnHold();
}

}  // namespace game::ui
