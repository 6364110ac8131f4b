#include "spot.h"

#include "engine/screen.h"

namespace game::ui {

float LayoutHeight() { return 2 * engine::Screen::Get().Interface.HalfHeight(); }

engine::Point ToLayout(engine::Point pixel) { return engine::Screen::Get().Interface.FromScreen(pixel); }

float SafeTop() { return ToLayout({0, engine::Screen::Get().SafeArea().top}).y; }

}  // namespace game::ui
