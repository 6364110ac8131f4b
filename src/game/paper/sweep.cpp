#include "sweep.h"

#include <cmath>

#include "engine/canvas.h"

namespace paper {

using engine::Point;

namespace {

constexpr int kCuts = 7;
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

engine::Ring Sweep::Crescent(float from, float to, float wide) const {
  const Point way = blades_.back().Tip - blades_.front().Tip;
  const Point out = Point{-way.y, way.x} * (wide / Length(way));
  engine::Ring ring(2 * kCuts + 2);
  for (int i = 0; i <= kCuts; ++i) {
    const float share = static_cast<float>(i) / kCuts, depth = std::pow(share, 1.2f);
    const auto [tip, grip] = At(share);
    const auto side = [&](float inwards, float sideways) {
      return tip + (grip - tip) * (inwards * depth) + out * (sideways * share);
    };
    ring[static_cast<std::size_t>(i)] = side(from, 1);
    ring[ring.size() - 1 - static_cast<std::size_t>(i)] = side(to, -1);
  }
  return ring;
}

void Sweep::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour rim, engine::Colour tint) const {
  if (blades_.size() < 3 || Length(blades_.back().Tip - blades_.front().Tip) < kShortest) return;
  canvas.Fill({Crescent(0, 0.28f, 2.4f)}, rim, place, tint);
  canvas.Fill({Crescent(0.03f, 0.2f, 1.4f)}, kCore, place, tint);
}

}  // namespace paper
