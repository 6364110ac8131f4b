#include "drawn_place.h"

#include <algorithm>

#include "engine/curve.h"
#include "game/enemy/logic/parameter.h"

namespace game::enemy::view {

namespace {

constexpr float kBlurDistance = 9;
constexpr float kShakeBounds = kColumnWidth * 0.5f + 4;

enum Priority { CENTER = 1, BLUR, SHAKE };

const engine::Curve& Shaking() {
  static const engine::Curve curve("line .12:1 line .3:-1 line .5:.7 line .7:-.5 line .86:.25 line 1:0");
  return curve;
}

}  // namespace

DrawnPlace::DrawnPlace(const EnemyLogic& logic, engine::Node& parent)
    : logic_(logic),
      node_(parent),
      x_([this](float x) { X(x, !x_.Enabled()); }),  // they part at the end of the way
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

float DrawnPlace::CrowdShift() const {
  constexpr float kShifts[] = {0, 2, -2, 4, -4, 6};
  std::size_t others = 0;
  for (const auto& slot : logic_.Enemies.All) {
    const EnemyLogic& other = slot.Logic;
    if (&other != &logic_ && other.HP.Current() > 0 && other.Grid.IsAt(logic_.Grid.X(), logic_.Grid.Y())) ++others;
  }
  return kShifts[std::min(others, std::size(kShifts) - 1)];
}

void DrawnPlace::SlideX(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curve) {
  x_.Start(priority, {.From = startViewX, .To = endViewX, .Length = seconds, .Along = curve});
}

void DrawnPlace::SlideXY(int priority, float seconds, float startViewX, float endViewX, const engine::Curve* curveX,
                         float startViewY, float endViewY, const engine::Curve* curveY) {
  SlideX(priority, seconds, startViewX, endViewX, curveX);
  y_.Start(priority, {.From = startViewY, .To = endViewY, .Length = seconds, .Along = curveY});
}

void DrawnPlace::Shake(float seconds, float distance) {
  if (distance == 0) return;
  const float center = logic_.Grid.ViewX();
  float start = ViewX();
  if (start >= center + kShakeBounds) start = center + kShakeBounds - 2;
  if (start <= center - kShakeBounds) start = center - kShakeBounds + 2;
  SlideX(SHAKE, seconds, start, start + distance, &Shaking());
}

void DrawnPlace::Blur(float seconds, float blurX) {
  const float center = logic_.Grid.ViewX();
  const float end = std::clamp(ViewX() + blurX, center - kBlurDistance, center + kBlurDistance);
  if (end != ViewX()) SlideX(BLUR, seconds, ViewX(), end);
}

void DrawnPlace::GoToCenter(float seconds) {
  const float center = logic_.Grid.ViewX();
  if (ViewX() == center) return;
  SlideX(CENTER, seconds, ViewX(), ViewX() + (ViewX() > center ? -1.f : 1.f));
}

bool DrawnPlace::IsAtRightEdge() const { return ViewX() >= logic_.Grid.ViewX() + kBlurDistance; }

}  // namespace game::enemy::view
