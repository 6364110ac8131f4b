#include "tween.h"

#include <algorithm>

#include "engine/curve.h"
#include "engine/number.h"
#include "game/core/static.h"
#include "game/enemy/enemy_manager.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy::view {

namespace {

constexpr float kBlurDistance = 9;
constexpr float kShakeBounds = ONE_GRID_DISTANCE * 0.5f + 4;

enum Priority { CENTER = 1, BLUR, SHAKE };

const engine::Curve& Shaking() {
  static const engine::Curve curve("line .12:1 line .3:-1 line .5:.7 line .7:-.5 line .86:.25 line 1:0");
  return curve;
}

}  // namespace

Tween::Tween(const LogicRoot& logic, engine::Node& parent)
    : logic_(logic),
      node_(parent),
      x_([this](float x) { X(x, !x_.Enabled()); }),  // they part at the end of the way
      y_([this](float y) { Y(y); }) {}

engine::Point Tween::EffectPlace() const { return node_.Place() + logic_.Parameter.EffectShift(); }

void Tween::X(float viewX, bool enemyCountBlur) {
  node_.X(static_cast<float>(engine::Nearest(viewX)) + (enemyCountBlur ? CrowdShift() : 0));
}

void Tween::Y(float viewY) { node_.Y(static_cast<float>(engine::Nearest(viewY))); }

void Tween::XY(float viewX, float viewY, bool enemyCountBlur) {
  Y(viewY);
  X(viewX, enemyCountBlur);
}

void Tween::SnapToCell() {
  Stop();
  XY(logic_.Grid.ViewX(), logic_.Grid.ViewY(), true);
}

void Tween::Stop() {
  x_.Stop();
  y_.Stop();
}

float Tween::CrowdShift() const {
  constexpr float kShifts[] = {0, 2, -2, 4, -4, 6};
  std::size_t others = 0;
  for (const auto& slot : logic_.Manager.EnemyList) {
    const LogicRoot& other = slot.Logic;
    if (&other != &logic_ && other.HP.Current() > 0 && other.Grid.OnHit(logic_.Grid.X(), logic_.Grid.Y())) ++others;
  }
  return kShifts[std::min(others, std::size(kShifts) - 1)];
}

void Tween::AnimationX(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curve) {
  x_.Start(priority, {.From = startViewX, .To = endViewX, .Length = timeLength, .Along = curve});
}

void Tween::AnimationXY(int priority, float timeLength, float startViewX, float endViewX, const engine::Curve* curveX,
                        float startViewY, float endViewY, const engine::Curve* curveY) {
  AnimationX(priority, timeLength, startViewX, endViewX, curveX);
  y_.Start(priority, {.From = startViewY, .To = endViewY, .Length = timeLength, .Along = curveY});
}

void Tween::Shake(float timeLength, float distance) {
  if (distance == 0) return;
  const float center = logic_.Grid.ViewX();
  float start = ViewX();
  if (start >= center + kShakeBounds) start = center + kShakeBounds - 2;
  if (start <= center - kShakeBounds) start = center - kShakeBounds + 2;
  AnimationX(SHAKE, timeLength, start, start + distance, &Shaking());
}

void Tween::Blur(float timeLength, float blurX) {
  const float center = logic_.Grid.ViewX();
  const float end = std::clamp(ViewX() + blurX, center - kBlurDistance, center + kBlurDistance);
  if (end != ViewX()) AnimationX(BLUR, timeLength, ViewX(), end);
}

void Tween::GoToCenter(float timeLength) {
  const float center = logic_.Grid.ViewX();
  if (ViewX() == center) return;
  AnimationX(CENTER, timeLength, ViewX(), ViewX() + (ViewX() > center ? -1.f : 1.f));
}

bool Tween::IsAtRightEdge() const { return ViewX() >= logic_.Grid.ViewX() + kBlurDistance; }

}  // namespace game::enemy::view
