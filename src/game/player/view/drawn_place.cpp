#include "drawn_place.h"

#include <algorithm>

#include "engine/curve.h"
#include "game/player/logic/grid.h"

namespace game::player::view {

namespace {

constexpr float kFarthestNudge = 8;  // from the middle of his cell

const engine::Curve& Shaking() {
  static const engine::Curve curve("line .1:1 line .25:-1 line .4:.7 line .55:-.5 line .7:.3 line 1:0");
  return curve;
}

}  // namespace

void DrawnPlace::ViewX(float viewX) { node_.X(static_cast<float>(engine::Nearest(viewX))); }

void DrawnPlace::ViewY(float viewY) { node_.Y(static_cast<float>(engine::Nearest(viewY))); }

void DrawnPlace::ViewXY(float viewX, float viewY) {
  ViewX(viewX);
  ViewY(viewY);
}

void DrawnPlace::Stop() {
  x_.Stop();
  y_.Stop();
}

bool DrawnPlace::IsAtLeftEdge() const { return ViewX() <= grid_.ViewX() - kFarthestNudge; }

void DrawnPlace::SlideX(Priority priority, float seconds, float startViewX, float endViewX,
                        const engine::Curve* curve) {
  x_.Start(priority, {.From = startViewX, .To = endViewX, .Length = seconds, .Along = curve, .Whole = true});
}

void DrawnPlace::SlideXY(Priority priority, float seconds, float startViewX, float endViewX,
                         const engine::Curve* curveX, float startViewY, float endViewY, const engine::Curve* curveY) {
  SlideX(priority, seconds, startViewX, endViewX, curveX);
  y_.Start(priority, {.From = startViewY, .To = endViewY, .Length = seconds, .Along = curveY, .Whole = true});
}

void DrawnPlaceWithShadow::Stop() {
  DrawnPlace::Stop();
  Shadow.Stop();
}

/// The shadow stands where he stood when the motion began.
void DrawnPlaceWithShadow::HoldShadow(float seconds) {
  constexpr float kLonger = 1.5f;  // than the motion
  Shadow.SlideXY(NUDGE, kLonger * seconds, ViewX(), ViewX(), nullptr, ViewY(), ViewY(), nullptr);
}

void DrawnPlaceWithShadow::GoToCenter(float seconds, bool hasShadow) {
  if (hasShadow) HoldShadow(seconds);
  if (ViewX() == grid_.ViewX()) return;
  SlideX(CENTER, seconds, ViewX(), ViewX() + (ViewX() < grid_.ViewX() ? 1.f : -1.f));
}

void DrawnPlaceWithShadow::Nudge(float seconds, float distance, bool hasShadow) {
  if (hasShadow) HoldShadow(seconds);
  const float end = std::clamp(ViewX() + distance, grid_.ViewX() - kFarthestNudge, grid_.ViewX() + kFarthestNudge);
  if (end != ViewX()) SlideX(NUDGE, seconds, ViewX(), end);
}

void DrawnPlaceWithShadow::Shake(float seconds, float distance) {
  SlideX(SHAKE, seconds, ViewX(), ViewX() + distance, &Shaking());
}

void DrawnPlaceWithShadow::SlideXY(Priority priority, float seconds, float startViewX, float endViewX,
                                   const engine::Curve* curveX, float startViewY, float endViewY,
                                   const engine::Curve* curveY, float shadowDelay) {
  DrawnPlace::SlideXY(priority, seconds, startViewX, endViewX, curveX, startViewY, endViewY, curveY);
  if (shadowDelay <= 0) return;
  Shadow.SlideXY(priority, seconds * shadowDelay, startViewX, endViewX, curveX, startViewY, endViewY, curveY);
}

}  // namespace game::player::view
