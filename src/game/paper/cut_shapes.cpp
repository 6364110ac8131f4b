#include "cut_shapes.h"

#include <algorithm>
#include <cmath>

namespace paper {

using engine::Point;
using engine::Ring;
using engine::Shape;

namespace {

Point Ray(float degrees, float length) { return engine::Direction(degrees) * length; }

/// Corners around the middle, at a radius that changes from one to the next.
template <class Radius>
Ring Around(int corners, Radius radius) {
  Ring ring;
  for (int i = 0; i < corners; ++i) {
    ring.push_back(Ray(360 * static_cast<float>(i) / static_cast<float>(corners), radius(i)));
  }
  return ring;
}

}  // namespace

Shape CutShape(std::string_view name, std::span<const float> numbers) {
  const auto number = [&](std::size_t i, float without = 0) { return i < numbers.size() ? numbers[i] : without; };
  const float a = number(0), b = number(1);
  const int count = static_cast<int>(a);
  if (name == "star") {
    return {Around(2 * count, [&](int i) { return i % 2 ? b * number(2, 0.3f) : b; })};
  }
  if (name == "bang") {
    constexpr float kRays[] = {1, 0.62f, 0.8f};
    return {Around(2 * count, [&](int i) { return b * (i % 2 ? 0.32f : kRays[i / 2 % 3]); })};
  }
  if (name == "gon") {
    constexpr float kUneven[] = {1, 0.88f, 0.96f, 0.84f};
    return {Around(count, [&](int i) { return b * kUneven[i % 4]; })};
  }
  if (name == "slab") {
    const float x = a / 2, y = b / 2, slant = number(2);
    return {{{-x + slant, -y}, {x + slant, -y}, {x - slant, y}, {-x - slant, y}}};
  }
  if (name == "splinter") return {{{0, 0}, {a * 0.3f, -b / 2}, {a, 0}, {a * 0.42f, b / 2}}};
  if (name == "blade") {
    return {{{-a / 2, 0},
             {-a * 0.16f, -b * 0.42f},
             {a * 0.2f, -b / 2},
             {a / 2, 0},
             {a * 0.1f, b / 2},
             {-a * 0.24f, b * 0.36f}}};
  }
  return {};
}

void CutRing(std::vector<Rung>& rim, std::span<const float> numbers, float wide) {
  const int corners = static_cast<int>(numbers[0]);
  const float radius = numbers[1], hole = std::max(0.f, radius - numbers[2] * wide);
  rim.clear();
  for (int i = 0; i <= corners; ++i) {  // the last is the first again, which closes the band
    const float way = 360 * static_cast<float>(i % corners) / static_cast<float>(corners);
    rim.push_back({Ray(way, radius), Ray(way, hole)});
  }
}

void CutArc(std::vector<Rung>& rim, std::span<const float> numbers, float length, float wide) {
  constexpr int kSteps = 7;
  rim.clear();
  for (int i = 0; i <= kSteps; ++i) {
    const float share = static_cast<float>(i) / kSteps, way = numbers[1] * (0.5f - share * length);
    const float thick = numbers[2] * wide * std::sin(3.14159265f * std::pow(share, 1.6f));  // most at two thirds
    rim.push_back({Ray(way, numbers[0]), Ray(way, numbers[0] - thick)});
  }
}

}  // namespace paper
