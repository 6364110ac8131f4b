#include "measures.h"

#include "engine/screen.h"

namespace game {

engine::Point WorldToInterface(engine::Point place) {
  const engine::Screen& screen = engine::Screen::Get();
  return screen.Interface.FromScreen(screen.World.ToScreen(place));
}

std::string WideDigits(int number) {
  std::string wide;
  for (const char digit : std::to_string(number)) {
    if (digit == '-') continue;
    wide += "\uFF10";  // the wide 0; the other digits follow it, and differ in the last byte
    wide.back() = static_cast<char>(wide.back() + (digit - '0'));
  }
  return wide;
}

}  // namespace game
