#include "spot.h"

#include <cmath>

#include "engine/screen.h"

namespace game::ui {

float LayoutHeight() { return std::nearbyint(2 * engine::Screen::Get().Interface.HalfHeight()); }

engine::Point ToLayout(engine::Point pixel) {
  const engine::Point size = engine::Screen::Get().Size();
  // Heights count in `LayoutHeight`, which is whole, and so not quite the height of the interface.
  return {engine::Screen::Get().Interface.FromScreen(pixel).x, (pixel.y / size.y - 0.5f) * LayoutHeight()};
}

float SafeTop() { return ToLayout({0, engine::Screen::Get().SafeArea().top}).y; }

}  // namespace game::ui
