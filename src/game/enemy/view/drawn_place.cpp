#include "drawn_place.h"

#include <algorithm>

#include "engine/curve.h"
#include "game/enemy/enemy_list.h"
#include "game/enemy/logic/grid.h"
#include "game/enemy/logic/hp.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy::view {

namespace {

// So far from the middle of its cell a nudge or a shake may carry an enemy.
constexpr float kFarthestNudge = 9;
constexpr float kShakeBounds = kColumnWidth * 0.5f + 4;

const engine::Curve& Shaking() {
  static const engine::Curve curve("line .12:1 line .3:-1 line .5:.7 line .7:-.5 line .86:.25 line 1:0");
  return curve;
}

}  // namespace

DrawnPlace::DrawnPlace(const EnemyLogic& logic, engine::Node& parent)
    : logic_(logic),
      node_(parent),
      x_([this](float x) { X(x, !x_.Enabled()); }),  // stands apart from others only at the end of the slide
      y_([this](float y) { Y(y); }) {}

engine::Point DrawnPlace::EffectPlace() const { return node_.Place() + logic_.Parameter.EffectShift(); }

void DrawnPlace::X(float viewX, bool standsApart) {
  node_.X(static_cast<float>(engine::Nearest(viewX)) + (standsApart ? CrowdShift() : 0));
}

void DrawnPlace::Y(float viewY) { node_.Y(static_cast<float>(engine::Nearest(viewY))); }

void DrawnPlace::XY(float viewX, float viewY, bool standsApart) {
  Y(viewY);
  X(viewX, standsApart);
}

void DrawnPlace::SnapToCell() {
  Stop();
  XY(logic_.Grid.ViewX(), logic_.Grid.ViewY(), true);
}

void DrawnPlace::Stop() {
  x_.Stop();
  y_.Stop();
}

/// How far an enemy is shifted, so that all on its cell are seen.
float DrawnPlace::CrowdShift() const {
  constexpr float kShifts[] = {0, 2, -2, 4, -4, 6};
  std::size_t others = 0;
  for (const auto& slot : logic_.Enemies.All) {
    const EnemyLogic& other = slot.Logic;
    if (&other != &logic_ && other.HP.Current() > 0 && other.Grid.IsAt(logic_.Grid.X(), logic_.Grid.Y())) ++others;
  }
  return kShifts[std::min(others, std::size(kShifts) - 1)];
}

void DrawnPlace::SlideX(float seconds, float startViewX, float endViewX, const engine::Curve* curve, Cause cause) {
  x_.Start(static_cast<int>(cause), {.From = startViewX, .To = endViewX, .Length = seconds, .Along = curve});
}

void DrawnPlace::SlideXY(float seconds, float startViewX, float endViewX, const engine::Curve* curveX, float startViewY,
                         float endViewY) {
  SlideX(seconds, startViewX, endViewX, curveX);
  y_.Start(static_cast<int>(Cause::MOVE), {.From = startViewY, .To = endViewY, .Length = seconds});
}

void DrawnPlace::Shake(float seconds, float distance) {
  const float center = logic_.Grid.ViewX();
  float start = ViewX();
  if (start >= center + kShakeBounds) start = center + kShakeBounds - 2;  // 2: room for the shake itself
  if (start <= center - kShakeBounds) start = center - kShakeBounds + 2;
  SlideX(seconds, start, start + distance, &Shaking(), Cause::SHAKE);
}

float DrawnPlace::NearCell(float viewX) const {
  const float center = logic_.Grid.ViewX();
  return std::clamp(viewX, center - kFarthestNudge, center + kFarthestNudge);
}

void DrawnPlace::Nudge(float seconds, float distance) {
  const float end = NearCell(ViewX() + distance);
  if (end != ViewX()) SlideX(seconds, ViewX(), end, nullptr, Cause::NUDGE);
}

void DrawnPlace::GoToCenter(float seconds) {
  const float center = logic_.Grid.ViewX();
  if (ViewX() == center) return;
  SlideX(seconds, ViewX(), ViewX() + (ViewX() > center ? -1.f : 1.f), nullptr, Cause::CENTER);
}

bool DrawnPlace::IsAtRightEdge() const { return ViewX() >= logic_.Grid.ViewX() + kFarthestNudge; }

}  // namespace game::enemy::view
