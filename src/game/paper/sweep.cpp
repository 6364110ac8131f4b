#include "sweep.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/canvas.h"

namespace paper {

using engine::Point;

namespace {

constexpr std::size_t kCuts = 7;
constexpr float kShortest = 8;
constexpr engine::Colour kCore{255, 250, 240, 255};

}  // namespace

void Sweep::Add(Point tip, Point grip) {
  if (blades_.size() == kSteps) blades_.erase(blades_.begin());
  blades_.push_back({tip, grip});
}

void Sweep::Fade() {
  if (!blades_.empty()) blades_.erase(blades_.begin());
}

Sweep::Blade Sweep::At(float share) const {
  const float at = share * static_cast<float>(blades_.size() - 1);
  const std::size_t i = std::min(static_cast<std::size_t>(at), blades_.size() - 2);
  const float rest = at - static_cast<float>(i);
  const Blade &a = blades_[i], &b = blades_[i + 1];
  return {a.Tip + (b.Tip - a.Tip) * rest, a.Grip + (b.Grip - a.Grip) * rest};
}

/// Where the way of a blade crosses itself, another ring begins: so each of them runs one way round.
engine::Shape Sweep::Crescent(float from, float to, float wide) const {
  const Point way = blades_.back().Tip - blades_.front().Tip;
  const Blade middle = At(0.5f);
  const Point out = Point{-way.y, way.x} * std::copysign(wide / Length(way), Cross(way, middle.Tip - middle.Grip));
  std::array<Point, kCuts + 1> outer, inner;
  for (std::size_t i = 0; i <= kCuts; ++i) {
    const float share = static_cast<float>(i) / kCuts, depth = std::pow(share, 1.2f);
    const auto [tip, grip] = At(share);
    outer[i] = tip + (grip - tip) * (from * depth) + out * share;
    inner[i] = tip + (grip - tip) * (to * depth) - out * share;
  }
  engine::Shape shape;
  for (std::size_t i = 0, first = 0; i < kCuts; ++i) {
    const auto turns = [&](std::size_t at) { return Cross(outer[at + 1] - inner[at], inner[at + 1] - outer[at]) > 0; };
    if (i + 1 < kCuts && turns(i + 1) == turns(i)) continue;
    engine::Ring ring(outer.begin() + static_cast<std::ptrdiff_t>(first),
                      outer.begin() + static_cast<std::ptrdiff_t>(i) + 2);
    for (std::size_t back = i + 2; back > first; --back) ring.push_back(inner[back - 1]);
    if (turns(i)) std::ranges::reverse(ring);
    shape.push_back(std::move(ring));
    first = i + 1;
  }
  return shape;
}

void Sweep::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour rim, engine::Colour tint) const {
  if (blades_.size() < 3 || Length(blades_.back().Tip - blades_.front().Tip) < kShortest) return;
  canvas.Fill(Crescent(0, 0.28f, 2.4f), rim, place, tint);
  canvas.Fill(Crescent(0.03f, 0.2f, 1.4f), kCore, place, tint);
}

}  // namespace paper
