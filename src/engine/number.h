#pragma once

#include <cmath>

namespace engine {

/// The nearest whole number, halves to the even one.
inline int Nearest(float value) { return static_cast<int>(std::nearbyint(value)); }

/// It divides first, as the game has always counted: the other way round, 9 percent of 650 would be 58, not 59.
inline int Percent(int percent, int of) { return Nearest(static_cast<float>(percent) / 100 * static_cast<float>(of)); }

constexpr float kFrameRate = 60;
constexpr float Seconds(int frames) { return static_cast<float>(frames) / kFrameRate; }

constexpr float kSlack = 1e-5f;  ///< what a timer may lack at its end: steps do not add up exactly

}  // namespace engine
