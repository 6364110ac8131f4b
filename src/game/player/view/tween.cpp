#include "tween.h"

#include <algorithm>

#include "engine/curve.h"
#include "engine/number.h"
#include "game/player/model/grid.h"

namespace GameSystem::World2D::PhantomObject::Player::View {

namespace {

constexpr float kBlurDistance = 8;

enum { CENTER, BLUR, SHAKE };

const engine::Curve& Shaking() {
  static const engine::Curve curve("line .1:1 line .25:-1 line .4:.7 line .55:-.5 line .7:.3 line 1:0");
  return curve;
}

}  // namespace

void Tween::Axis::Start(int priority, const Way& way) {
  if (Enabled() && priority < Priority) return;
  Priority = priority;
  Tween::Start(way);
}

void Tween::SetViewX(float viewX) { node_.X(static_cast<float>(engine::Nearest(viewX))); }

void Tween::SetViewY(float viewY) { node_.Y(static_cast<float>(engine::Nearest(viewY))); }

void Tween::SetViewXY(float viewX, float viewY) {
  SetViewX(viewX);
  SetViewY(viewY);
}

void Tween::SetSuspendTween() {
  x_.Stop();
  y_.Stop();
}

bool Tween::OnStand_GridLeftEdge() const { return ViewX() <= grid_.ViewX() - kBlurDistance; }

bool Tween::OnStand_GridRightEdge() const { return ViewX() >= grid_.ViewX() + kBlurDistance; }

void Tween::Animation_GoToCenterInLocalGrid(float timeLength) {
  if (ViewX() == grid_.ViewX()) return;
  AnimationX(CENTER, timeLength, ViewX(), ViewX() + (ViewX() < grid_.ViewX() ? 1.f : -1.f));
}

void Tween::Animation_BlurInLocalGrid(float timeLength, float blurX) {
  const float end = std::clamp(ViewX() + blurX, grid_.ViewX() - kBlurDistance, grid_.ViewX() + kBlurDistance);
  if (end != ViewX()) AnimationX(BLUR, timeLength, ViewX(), end);
}

void Tween::Shake(float timeLength, float distance) {
  AnimationX(SHAKE, timeLength, ViewX(), ViewX() + distance, &Shaking());
}

void Tween::AnimationX(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curve) {
  x_.Start(priority, {.From = startViewX, .To = endViewX, .Length = timeLength, .Along = curve, .Whole = true});
}

void Tween::AnimationXY(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curveX,
                        float startViewY, float endViewY, const engine::Curve* curveY) {
  AnimationX(priority, timeLength, startViewX, endViewX, curveX);
  y_.Start(priority, {.From = startViewY, .To = endViewY, .Length = timeLength, .Along = curveY, .Whole = true});
}

}  // namespace GameSystem::World2D::PhantomObject::Player::View
