#include "flight.h"

#include <algorithm>

#include "engine/number.h"
#include "engine/random.h"
#include "game/core/measures.h"
#include "game/paper/effect_book.h"
#include "game/paper/kit.h"

namespace game::player::view {

using engine::Point;
using engine::Seconds;

// Lengths are in units of the picture, of which a column is 37 wide. Angles are in degrees: 0 is ahead, 90 up.

namespace {

int Max(std::span<const Target> shots, int Target::* value) {
  int max = 0;
  for (const Target& shot : shots) max = std::max(max, shot.*value);
  return max;
}

/// The middle of a cell that lies so far from the shooter's.
Point Cell(const Shooter& from, float rangeX, int rangeY) {
  return {kColumnWidth * (static_cast<float>(from.X) + rangeX), ToViewY(from.Y + rangeY)};
}

}  // namespace

Flight::Flight(std::string_view effect) {
  const paper::EffectPlan& recipe = paper::Kit::Get().Effects()[effect];
  const auto curve = [&recipe](std::string_view name) {
    return recipe.Setting(name).empty() ? engine::Curve("line 1:1") : recipe.Curve(name);
  };
  riseUp_ = curve("RiseUpY");
  riseDown_ = curve("RiseDownY");
  fall_ = curve("FallY");
  x_ = curve("AnimationX");
  y_ = curve("AnimationY");
}

Flight::Legs Flight::Straight(const Shooter& from, std::span<const Target> shots) const {
  constexpr float kShift = 12, kRise = 4;
  const float time = Seconds(Max(shots, &Target::LandingFrame) - 1);  // launched in frame 2, it outlasts the last shot
  const float range = static_cast<float>(Max(shots, &Target::RangeX));
  const Point start = from.View + Point{0, kShift},
              end = Cell(from, range, Max(shots, &Target::RangeY)) + Point{0, kShift};
  const Point top{Cell(from, range / 4, 0).x, start.y + kRise}, dip{Cell(from, range / 2, 0).x, start.y - kRise};
  return {{.Seconds = time / 4, .From = start, .To = top, .Height = &riseUp_, .NoseFrom = 16, .NoseTo = 0},
          {.Seconds = time / 4, .From = top, .To = dip, .Height = &riseDown_, .NoseFrom = 0, .NoseTo = -16},
          {.Seconds = time / 2, .From = dip, .To = end, .Height = &fall_, .NoseFrom = -16, .NoseTo = -24}};
}

/// Up half-way to the first cell, down to a little before its middle, and on to the lowest row, a little past it.
Flight::Legs Flight::Arc(const Shooter& from, std::span<const Target> shots, float beforeCell, float pastCell,
                         float noseEnd) const {
  constexpr float kAhead = 4, kShift = 11;
  constexpr float kEndTime = 0.32f;  // unseen: the last shot, a frame after the fall, still has to find the arrow
  const Target& first = shots.front();
  const float range = static_cast<float>(first.RangeX), time = Seconds(first.LandingFrame - first.TriggerFrame) / 2;
  const auto [early, late] = std::ranges::minmax(shots, {}, &Target::LandingFrame);
  const Point start = from.View + Point{kAhead, kShift};
  const Point top{Cell(from, range / 2, 0).x, from.View.y + range * kColumnWidth / 2};
  const Point cell = Cell(from, range, 0), low = Cell(from, range, Max(shots, &Target::RangeY));
  const Point down = cell - Point{beforeCell, 0}, end = low + Point{pastCell, 0};
  return {{.Seconds = time, .From = start, .To = top, .Height = &riseUp_, .NoseFrom = 45, .NoseTo = 0},
          {.Seconds = time, .From = top, .To = down, .Height = &riseDown_, .NoseFrom = 0, .NoseTo = -60},
          {.Seconds = Seconds(late.LandingFrame - early.LandingFrame - 1),
           .From = down,
           .To = end,
           .Height = &fall_,
           .NoseFrom = -60,
           .NoseTo = noseEnd,
           .NoseLimit = 90},
          {.Seconds = kEndTime, .From = end, .To = end, .Hidden = true}};
}

/// Up into the sky, out of sight, and down onto the farthest column.
Flight::Legs Flight::Fall(const Shooter& from, std::span<const Target> shots) const {
  constexpr float kShift = 9;
  // The highest shots of the nearest and of the farthest column.
  const Target near =
      std::ranges::min(shots, {}, [](const Target& shot) { return std::pair(shot.RangeX, shot.RangeY); });
  const Target far =
      std::ranges::min(shots, {}, [](const Target& shot) { return std::pair(-shot.RangeX, shot.RangeY); });
  const float rise = Seconds(near.LandingFrame), wait = Seconds(far.LandingFrame) - rise;
  const float drop = Seconds(Max(shots, &Target::LandingFrame)) - rise - wait;
  const float aside = engine::Random(-4.f, 0.f), further = engine::Random(0.f, 4.f);
  const Point start = from.View + Point{0, kShift},
              top = Cell(from, static_cast<float>(near.RangeX), near.RangeY) + Point{0, kShift};
  const Point high = Cell(from, static_cast<float>(far.RangeX), far.RangeY) + Point{aside, kShift};
  const Point low =
      Cell(from, static_cast<float>(far.RangeX), Max(shots, &Target::RangeY)) + Point{aside + further, kShift};
  return {{.Seconds = rise, .From = start, .To = top, .Height = &riseUp_, .NoseFrom = 72, .NoseTo = 90},
          {.Seconds = wait, .From = top, .To = high, .Hidden = true},
          {.Seconds = drop, .From = high, .To = low, .Height = &riseDown_, .NoseFrom = -90, .NoseTo = -90}};
}

/// Down from above the player onto the first cell, and on from cell to cell. To the first two it comes a frame after
/// their blows, which have to find it in the air; before the third it lingers. No weapon shoots so yet.
Flight::Legs Flight::Storm(const Shooter& from, std::span<const Target> shots) const {
  constexpr float kAbove = 30, kShift = 9;
  Legs legs;
  Point place = from.View + Point{0, kAbove};
  float before = 0;
  for (const Target& shot : shots) {
    const Point cell = Cell(from, static_cast<float>(shot.RangeX), shot.RangeY) + Point{0, kShift};
    const float time = Seconds(shot.LandingFrame - shot.TriggerFrame + 1) - before;
    const float nose = legs.empty() ? -16.f : 0.f;
    legs.push_back({.Seconds = time, .From = place, .To = cell, .Height = &y_, .NoseFrom = nose, .NoseTo = nose});
    place = cell;
    before = time;  // of that leg alone
  }
  return legs;
}

/// Over the player's head onto the water, where it stays. The curve of its height ends half-way, so in twice the time
/// it comes down together with the shot that wakes the fish.
Flight::Legs Flight::Float(const Shooter& from, std::span<const Target> shots) const {
  constexpr float kShift = 9, kTop = 45;
  const int first = std::ranges::min(shots, {}, &Target::TriggerFrame).TriggerFrame;
  const float range = static_cast<float>(Max(shots, &Target::RangeX));
  return {{.Seconds = Seconds(2 * (Max(shots, &Target::LandingFrame) - first)),
           .From = from.View + Point{0, kShift},
           .To = Cell(from, range, 0),
           .Along = &x_,
           .Height = &y_,
           .Top = from.View.y + kTop,
           .Stays = true}};
}

}  // namespace game::player::view
