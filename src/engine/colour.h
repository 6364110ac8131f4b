#pragma once

#include <cstdint>

namespace engine {

struct Colour {
  std::uint8_t r = 255, g = 255, b = 255, a = 255;

  bool operator==(const Colour&) const = default;
};

constexpr Colour kWhite{255, 255, 255, 255};
constexpr Colour kBlack{0, 0, 0, 255};

Colour Mix(Colour from, Colour to, float share);
Colour Fade(Colour colour, float share);  ///< with that share of its alpha
Colour Multiply(Colour one, Colour other);
Colour ReadColour(const char* hex);  ///< "#f7ebda", or without the #

}  // namespace engine
