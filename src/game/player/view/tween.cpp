#include "tween.h"

#include <algorithm>

#include "engine/curve.h"
#include "engine/number.h"
#include "game/player/model/grid.h"

namespace game::player::view {

namespace {

constexpr float kBlurDistance = 8;

enum Priority { CENTER, BLUR, SHAKE };

const engine::Curve& Shaking() {
  static const engine::Curve curve("line .1:1 line .25:-1 line .4:.7 line .55:-.5 line .7:.3 line 1:0");
  return curve;
}

}  // namespace

void Tween::ViewX(float viewX) { node_.X(static_cast<float>(engine::Nearest(viewX))); }

void Tween::ViewY(float viewY) { node_.Y(static_cast<float>(engine::Nearest(viewY))); }

void Tween::ViewXY(float viewX, float viewY) {
  ViewX(viewX);
  ViewY(viewY);
}

void Tween::Stop() {
  x_.Stop();
  y_.Stop();
}

bool Tween::IsAtLeftEdge() const { return ViewX() <= grid_.ViewX() - kBlurDistance; }

void Tween::AnimationX(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curve) {
  x_.Start(priority, {.From = startViewX, .To = endViewX, .Length = timeLength, .Along = curve, .Whole = true});
}

void Tween::AnimationXY(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curveX,
                        float startViewY, float endViewY, const engine::Curve* curveY) {
  AnimationX(priority, timeLength, startViewX, endViewX, curveX);
  y_.Start(priority, {.From = startViewY, .To = endViewY, .Length = timeLength, .Along = curveY, .Whole = true});
}

void TweenList::Stop() {
  Tween::Stop();
  SHADOW.Stop();
}

/// The shadow stands where he stood when the motion began.
void TweenList::HoldShadow(float timeLength) {
  constexpr float kLonger = 1.5f;
  SHADOW.AnimationXY(BLUR, kLonger * timeLength, ViewX(), ViewX(), nullptr, ViewY(), ViewY(), nullptr);
}

void TweenList::GoToCenter(float timeLength, bool visualizeShadow) {
  if (visualizeShadow) HoldShadow(timeLength);
  if (ViewX() == grid_.ViewX()) return;
  AnimationX(CENTER, timeLength, ViewX(), ViewX() + (ViewX() < grid_.ViewX() ? 1.f : -1.f));
}

void TweenList::Blur(float timeLength, float blurX, bool visualizeShadow) {
  if (visualizeShadow) HoldShadow(timeLength);
  const float end = std::clamp(ViewX() + blurX, grid_.ViewX() - kBlurDistance, grid_.ViewX() + kBlurDistance);
  if (end != ViewX()) AnimationX(BLUR, timeLength, ViewX(), end);
}

void TweenList::Shake(float timeLength, float distance, bool visualizeShadow) {
  if (visualizeShadow) HoldShadow(timeLength);
  AnimationX(SHAKE, timeLength, ViewX(), ViewX() + distance, &Shaking());
}

void TweenList::AnimationX(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curve,
                           float shadowWeight) {
  Tween::AnimationX(priority, timeLength, startViewX, endViewX, curve);
  if (shadowWeight <= 0) return;
  SHADOW.AnimationXY(priority, timeLength * shadowWeight, startViewX, endViewX, curve, ViewY(), ViewY(), nullptr);
}

void TweenList::AnimationXY(int priority, float timeLength, float startViewX, float endViewX,
                            const engine::Curve* curveX, float startViewY, float endViewY, const engine::Curve* curveY,
                            float shadowWeight) {
  Tween::AnimationXY(priority, timeLength, startViewX, endViewX, curveX, startViewY, endViewY, curveY);
  if (shadowWeight <= 0) return;
  SHADOW.AnimationXY(priority, timeLength * shadowWeight, startViewX, endViewX, curveX, startViewY, endViewY, curveY);
}

}  // namespace game::player::view
