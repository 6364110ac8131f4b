#include "sweep.h"

#include <algorithm>
#include <cmath>

#include "band.h"

namespace paper {

using engine::Point;

namespace {

constexpr std::size_t kCuts = 7;  // of the crescent that is drawn
constexpr float kShortest = 8;    // a blade that has moved less leaves no light
constexpr engine::Colour kCore{255, 250, 240, 255};

}  // namespace

void Sweep::Add(Point tip, Point grip) {
  if (count_ == kSteps) Fade();
  blades_[count_++] = {tip, grip};
}

void Sweep::Fade() {
  if (Empty()) return;
  std::shift_left(blades_.begin(), blades_.end(), 1);
  --count_;
}

/// Between the oldest place (0) and the newest (1).
Sweep::Blade Sweep::At(float share) const {
  const float at = share * static_cast<float>(count_ - 1);
  const std::size_t i = std::min(static_cast<std::size_t>(at), count_ - 2);
  const float rest = at - static_cast<float>(i);
  const Blade &a = blades_[i], &b = blades_[i + 1];
  return {a.Tip + (b.Tip - a.Tip) * rest, a.Grip + (b.Grip - a.Grip) * rest};
}

void Sweep::Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour rim, engine::Colour tint) const {
  if (count_ < 3) return;
  const Point way = blades_[count_ - 1].Tip - blades_.front().Tip;
  if (Length(way) < kShortest) return;
  const Blade middle = At(0.5f);
  const Point out = Point{-way.y, way.x} * std::copysign(1 / Length(way), Cross(way, middle.Tip - middle.Grip));
  const auto crescent = [&](float from, float to, float wide, engine::Colour colour) {  // 0 is the tip, 1 the grip
    std::array<Rung, kCuts + 1> rungs;
    for (std::size_t i = 0; i <= kCuts; ++i) {
      const float share = static_cast<float>(i) / kCuts, depth = std::pow(share, 1.2f);
      const auto [tip, grip] = At(share);
      rungs[i] = {tip + (grip - tip) * (from * depth) + out * (wide * share),
                  tip + (grip - tip) * (to * depth) - out * (wide * share)};
    }
    DrawBand(canvas, rungs, Multiply(colour, tint), place);
  };
  crescent(0, 0.28f, 2.4f, rim);
  crescent(0.03f, 0.2f, 1.4f, kCore);
}

}  // namespace paper
