#include "screen.h"

#include <algorithm>

namespace engine {

Screen::Screen(Point size) : size_(size), safeArea_{0, 0, size.x, size.y} {}

void Screen::RenderingScale(float scale) { renderingScale_ = std::clamp(scale, 0.25f, 2.f); }

}  // namespace engine
