#include "air.h"

#include <cmath>

#include "band.h"
#include "dice.h"
#include "engine/canvas.h"
#include "engine/loop.h"
#include "kit.h"
#include "land.h"

namespace paper {

using engine::Matrix;
using engine::Point;

namespace {

constexpr Rung kFlake[] = {{{-1, 0}, {0, -0.6f}}, {{0, 0.7f}, {1, 0}}};
constexpr Rung kDrop[] = {{{0, 5}, {0, 5}}, {{-0.25f, -4}, {0.25f, -4}}, {{0, -5}, {0, -5}}};

float Wrapped(double value, float size) { return static_cast<float>(value - size * std::floor(value / size)); }

/// Calls `draw` for each place in the picture of a thing that repeats after each width and height of the screen. A zoom
/// does not change these, or it would throw the things about.
template <class Use>
void ForEachSeen(const engine::Box& seen, Point screen, double x, double y, Use draw) {
  const Point first{seen.left + Wrapped(x - seen.left, screen.x), seen.bottom + Wrapped(y - seen.bottom, screen.y)};
  for (float left = first.x; left < seen.right; left += screen.x) {
    for (float low = first.y; low < seen.top; low += screen.y) draw(Point{left, low});
  }
}

}  // namespace

void Weather::Enter(std::string_view land) { land_ = Kit::Get().Scenery().Find(land); }

/// Each flake drifts at a speed of its own to the left and down, and sways and turns on its way.
void Air::Draw(engine::Canvas& canvas, const Matrix& place, engine::Colour tint) const {
  if (!land_) return;
  const engine::Box seen = canvas.Seen(place);
  const Point size = canvas.Size() * canvas.Pixel();
  const double now = engine::Loop::Current().GameTime();
  for (int i = 0; i < land_->Flakes; ++i) {
    const auto chance = [i](int of) { return Dice({i, of}); };
    const double x = size.x * chance(1) - now * (3 + 5 * chance(6)) + 4 * std::sin(now * (0.4 + chance(7)) + i);
    const double y = size.y * chance(2) - now * (1.5 + 3 * chance(8));
    const float big = 0.3f + 0.7f * chance(4);
    const auto turn = static_cast<float>(90 * chance(3) + 40 * now * (chance(9) - 0.5));
    const engine::Colour tone = land_->FlakeTones[static_cast<std::size_t>(i) % land_->FlakeTones.size()];
    const engine::Colour colour = Multiply(tint, Fade(tone, 0.35f + 0.55f * chance(5)));
    ForEachSeen(seen, size, x, y,
                [&](Point at) { DrawBand(canvas, kFlake, colour, place * Matrix::At(at, turn, {big, big})); });
  }
}

void Rain::Draw(engine::Canvas& canvas, const Matrix& place, engine::Colour tint) const {
  if (!land_) return;
  constexpr float kSlant = 0.22f;  // units to the left for each one down: the wind comes from the right
  constexpr float kTurn = -12.4f;  // the same in degrees
  const engine::Box seen = canvas.Seen(place);
  const Point size = canvas.Size() * canvas.Pixel();
  const double now = engine::Loop::Current().GameTime();
  for (int i = 0; i < land_->Drops; ++i) {
    const auto chance = [i](int of) { return Dice({i, of, 1}); };
    const float big = 0.6f + 0.9f * chance(1);  // the near ones fall faster
    constexpr float kSpeed = 170;               // units a second
    const double fallen = now * kSpeed * big + size.y * chance(2);
    const engine::Colour colour = Multiply(tint, Fade(land_->DropTone, 0.2f + 0.3f * chance(4)));
    ForEachSeen(seen, size, size.x * chance(3) - kSlant * fallen, -fallen,
                [&](Point at) { DrawBand(canvas, kDrop, colour, place * Matrix::At(at, kTurn, {big, big})); });
  }
}

}  // namespace paper
