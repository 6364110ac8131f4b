#include "tracking.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/screen.h"
#include "game/stage/logic/stage_settings.h"

namespace game::world {

namespace {

constexpr float kLayoutSize = 120;
constexpr float kMinSize = 30, kMaxSize = 360;
constexpr float kMaxFreeze = 10;

engine::Layer& World() { return engine::Screen::Get().World; }

/// All is made for 160 to 240 or more. A wider screen sees more at its sides.
float DefaultSize() {
  const engine::Point screen = engine::Screen::Get().Size();
  constexpr float kLayout = static_cast<float>(kLayoutHeight) / kLayoutWidth;
  return kLayoutSize * std::max(1.f, screen.y / screen.x / kLayout);
}

void ShowX(float x) { World().Camera({x, World().Camera().y}); }
void ShowY(float y) { World().Camera({World().Camera().x, y}); }
void ShowSize(float size) { World().HalfHeight(std::clamp(size, kMinSize, kMaxSize)); }
void ShowZoom(float zoom) { ShowSize(zoom * DefaultSize()); }  // so it holds when the screen changes on its way
void PushX(float distance) { ShowX(World().Camera().x + distance); }
void PushY(float distance) { ShowY(World().Camera().y + distance); }

}  // namespace

bool Track::Accepts(TrackingLock lock) const {
  if (!IsMoving() || lock_ == TrackingLock::None) return true;
  return lock_ == TrackingLock::Locked && lock != TrackingLock::None;
}

void Track::Start(float from, float to, float seconds, const engine::Curve* curve, TrackingLock lock) {
  lock_ = lock;
  end_ = to;
  tween_.Start({.From = from, .To = to, .Length = seconds, .Along = curve});
}

void Track::Stop() {
  lock_ = TrackingLock::None;
  tween_.Stop();
}

void Shake::Start(float distance, float updateTime, int times) {
  if (Enabled()) return;
  distance_ = -distance;
  updateTime_ = timer_ = updateTime;
  rest_ = times + 1;
  Enable();
}

void Shake::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ + engine::kSlack < updateTime_) return;
  timer_ = 0;
  push_(distance_);
  distance_ = -distance_;
  if (--rest_ <= 0) Disable();
}

Tracking::Tracking(const stage::StageLogic& stage)
    : stage_(stage), x_(ShowX), y_(ShowY), size_(ShowZoom), shakeX_(PushX), shakeY_(PushY) {
  FitScreen();
}

void Tracking::FitScreen() {
  const float before = std::exchange(defaultSize_, DefaultSize());
  for (engine::Layer* const layer : {&engine::Screen::Get().Backdrop, &engine::Screen::Get().Interface})
    layer->HalfHeight(defaultSize_);
  if (before > 0 && engine::Screen::Get().Changed()) return ShowZoom(World().HalfHeight() / before);
  ShowSize(static_cast<float>(engine::Nearest(defaultSize_)));
}

float Tracking::InArea(float x) const {
  const auto& area = stage_.Settings.CameraArea;
  return area.IsLimited ? std::clamp(x, area.MinViewX, area.MaxViewX) : x;
}

float Tracking::InWidth(float x) const { return limits_ ? std::min(std::max(x, limits_->Min), limits_->Max) : x; }

void Tracking::StartX(float seconds, float x, const engine::Curve* curve, TrackingLock lock) {
  if (!x_.Accepts(lock)) return;
  const float now = World().Camera().x;
  if (lock == TrackingLock::Forced) return x_.Start(now, x, seconds, curve, lock);
  x_.Start(InArea(now), InWidth(InArea(x)), seconds, curve, lock);
}

void Tracking::StartY(float seconds, float y, const engine::Curve* curve, TrackingLock lock) {
  if (!y_.Accepts(lock)) return;
  const float now = World().Camera().y;
  y_.Start(now, y, lock != TrackingLock::Forced && y == now ? 0 : seconds, curve, lock);
}

void Tracking::StartSize(float seconds, float size, const engine::Curve* curve, TrackingLock lock) {
  if (size_.Accepts(lock)) size_.Start(World().HalfHeight() / defaultSize_, size / defaultSize_, seconds, curve, lock);
}

void Tracking::SlideXY(float seconds, float x, float y, const engine::Curve* curve, bool trackingLock) {
  SlideX(seconds, x, curve, trackingLock);
  SlideY(seconds, y, curve, trackingLock);
}

void Tracking::SlideX(float seconds, float x, const engine::Curve* curve, bool trackingLock) {
  if (freeze_.Enabled()) return;
  StartX(seconds, x, curve, trackingLock ? TrackingLock::Locked : TrackingLock::None);
  StartSize(seconds, defaultSize_, nullptr, TrackingLock::None);
}

void Tracking::SlideY(float seconds, float y, const engine::Curve* curve, bool trackingLock) {
  if (freeze_.Enabled()) return;
  StartY(seconds, y, curve, trackingLock ? TrackingLock::Locked : TrackingLock::None);
  StartSize(seconds, defaultSize_, nullptr, TrackingLock::None);
}

void Tracking::SlideAndZoom(float seconds, float x, float y, float sizePercent, const engine::Curve* curve,
                            bool trackingLock) {
  engine::LogInformation("AnimationXYS1");
  if (freeze_.Enabled() && !trackingLock) return;
  engine::LogInformation("AnimationXYS2");
  StartX(seconds, x, curve, TrackingLock::Forced);
  StartY(seconds, y, curve, TrackingLock::Forced);
  StartSize(seconds, defaultSize_ * sizePercent, curve, trackingLock ? TrackingLock::Locked : TrackingLock::None);
}

void Tracking::XY(float x, float y) { World().Camera({InWidth(InArea(x)), y}); }

void Tracking::Suspend() {
  x_.Stop();
  y_.Stop();
  size_.Stop();
}

void Tracking::Freeze(float seconds) {
  if (seconds <= 0) return freeze_.Stop();
  freeze_.Start(std::min(seconds, kMaxFreeze));
}

void Tracking::ShakeX(float distance, float updateTime, int times) {
  if (!x_.IsLocked()) shakeX_.Start(distance, updateTime, times);
}

void Tracking::ShakeY(float distance, float updateTime, int times) {
  if (!y_.IsLocked()) shakeY_.Start(distance, updateTime, times);
}

}  // namespace game::world
