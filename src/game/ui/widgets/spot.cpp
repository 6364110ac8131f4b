#include "spot.h"

#include <cmath>

#include "engine/screen.h"

namespace game::ui {

float LayoutHeight() { return std::nearbyint(2 * engine::Screen::Get().Interface.HalfHeight()); }

engine::Point ToLayout(engine::Point pixel) {
  const engine::Point size = engine::Screen::Get().Size();
  return {engine::Screen::Get().Interface.FromScreen(pixel).x, (pixel.y / size.y - 0.5f) * LayoutHeight()};
}

float SafeTop() { return ToLayout({0, engine::Screen::Get().SafeArea().top}).y; }

engine::Point ToInterface(engine::Point place) { return ToLayout(engine::Screen::Get().World.ToScreen(place)); }

}  // namespace game::ui
