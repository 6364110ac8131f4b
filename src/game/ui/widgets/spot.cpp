#include "spot.h"

#include <cmath>

#include "engine/screen.h"
#include "game/core/static.h"

namespace GameSystem::UI {

constexpr auto kWidth = static_cast<float>(STATIC::SCREEN_LAYOUT_WIDTH);

float LayoutHeight() {
  const engine::Point size = engine::Screen::Get().Size();
  return std::nearbyint(size.y / (size.x / kWidth));
}

engine::Point ToLayout(engine::Point pixel) {
  const engine::Point size = engine::Screen::Get().Size();
  const float height = LayoutHeight();
  return {pixel.x / size.x * kWidth - kWidth / 2, pixel.y / size.y * height - height / 2};
}

float SafeTop() { return ToLayout({0, engine::Screen::Get().SafeArea().top}).y; }

engine::Point World2DXYZ_To_UIXY(engine::Point place) { return ToLayout(engine::Screen::Get().World.ToScreen(place)); }

}  // namespace GameSystem::UI
