#include "measures.h"

#include "engine/screen.h"

namespace game {

engine::Point WorldToInterface(engine::Point place) {
  const engine::Screen& screen = engine::Screen::Get();
  return screen.Interface.FromScreen(screen.World.ToScreen(place));
}

std::string WideDigits(int num) {
  std::string large;
  for (const char digit : std::to_string(num)) {
    if (digit == '-') continue;
    large += "\uFF10";
    large.back() = static_cast<char>(large.back() + (digit - '0'));
  }
  return large;
}

}  // namespace game
