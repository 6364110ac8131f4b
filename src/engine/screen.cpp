#include "screen.h"

#include <algorithm>
#include <cmath>

#include "canvas.h"

namespace engine {

Screen::Screen(Point size) : size_(size), safeArea_{0, 0, size.x, size.y}, next_{size_, safeArea_} {}

void Screen::RenderingScale(float scale) { renderingScale_ = std::clamp(scale, 0.25f, 2.f); }

void Screen::Resize(Point size, const Box& safeArea) {
  next_.size = size;
  next_.safeArea = safeArea;
}

void Screen::BeginStep() {
  changed_ = size_ != next_.size || safeArea_ != next_.safeArea;
  size_ = next_.size;
  safeArea_ = next_.safeArea;
  back_ = std::exchange(next_.back, false);
  Fingers.Report();
}

void Screen::Draw(Canvas& canvas) {
  const float scale = std::min(renderingScale_, MostPixels / std::max(size_.x, size_.y));
  canvas.Begin({std::round(size_.x * scale), std::round(size_.y * scale)});
  for (Layer* const layer : {&Backdrop, &World, &Interface}) layer->DrawAll(canvas);
}

}  // namespace engine
