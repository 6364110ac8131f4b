#include "colour.h"

#include <algorithm>
#include <cstdlib>

namespace engine {

static std::uint8_t ToByte(float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.f, 255.f) + 0.5f); }

Colour Mix(Colour from, Colour to, float share) {
  const auto mix = [share](int a, int b) { return ToByte(static_cast<float>(a) + static_cast<float>(b - a) * share); };
  return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

Colour Fade(Colour colour, float share) {
  colour.a = ToByte(static_cast<float>(colour.a) * share);
  return colour;
}

Colour Multiply(Colour one, Colour other) {
  const auto times = [](int a, int b) { return static_cast<std::uint8_t>((a * b + 127) / 255); };
  return {times(one.r, other.r), times(one.g, other.g), times(one.b, other.b), times(one.a, other.a)};
}

Colour ReadColour(const char* hex) {
  const unsigned long value = std::strtoul(hex + (*hex == '#'), nullptr, 16);
  return {static_cast<std::uint8_t>(value >> 16), static_cast<std::uint8_t>(value >> 8),
          static_cast<std::uint8_t>(value)};
}

}  // namespace engine
