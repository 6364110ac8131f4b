#include "tracking.h"

#include <algorithm>
#include <cmath>

#include "engine/log.h"
#include "engine/screen.h"
#include "game/stage/logic/stage_settings.h"

namespace game::world {

namespace {

// A size is half of the height that the camera shows.
constexpr float kLayoutSize = kLayoutHeight / 2.f;
constexpr float kMinSize = 30, kMaxSize = 360;
constexpr float kMaxFreeze = 10;  // seconds

engine::Layer& World() { return engine::Screen::Get().World; }

/// A screen that is higher than the layout shows more above and below, a wider one more at its sides.
float DefaultSize() {
  const engine::Point screen = engine::Screen::Get().Size();
  constexpr float kLayout = static_cast<float>(kLayoutHeight) / kLayoutWidth;
  return kLayoutSize * std::max(1.f, screen.y / screen.x / kLayout);
}

void ShowX(float x) { World().Camera({x, World().Camera().y}); }
void ShowY(float y) { World().Camera({World().Camera().x, y}); }
void ShowSize(float size) { World().HalfHeight(std::clamp(size, kMinSize, kMaxSize)); }
void ShowZoom(float zoom) { ShowSize(zoom * DefaultSize()); }  // a share, which also fits when the screen changes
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

void Shake::Start(float distance, float interval, int times) {
  if (Enabled()) return;
  distance_ = -distance;
  interval_ = timer_ = interval;  // so the first move comes in the next frame
  movesLeft_ = times + 1;
  Enable();
}

void Shake::OnFrame(float seconds) {
  timer_ += seconds;
  if (timer_ + engine::kSlack < interval_) return;
  timer_ = 0;
  push_(distance_);
  distance_ = -distance_;
  if (--movesLeft_ <= 0) Disable();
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
  ShowSize(std::nearbyint(defaultSize_));  // whole at first: the next move takes it to the exact size
}

float Tracking::InArea(float x) const {
  const auto& area = stage_.Settings.CameraArea;
  return area.IsLimited ? std::clamp(x, area.MinViewX, area.MaxViewX) : x;
}

/// In a narrow field the least x may lie behind the greatest one, which counts then.
float Tracking::InLimits(float x) const { return limits_ ? std::min(std::max(x, limits_->first), limits_->second) : x; }

void Tracking::StartX(float seconds, float x, const engine::Curve* curve, TrackingLock lock) {
  if (!x_.Accepts(lock)) return;
  const float now = World().Camera().x;
  if (lock == TrackingLock::Forced) return x_.Start(now, x, seconds, curve, lock);
  // From outside the area it jumps to the border, from outside the limits it slides.
  x_.Start(InArea(now), InLimits(InArea(x)), seconds, curve, lock);
}

/// Without a way up or down it holds no height: the hero may leap to another meanwhile.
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

void Tracking::SlideAndZoom(float seconds, float x, float y, float sizeShare, const engine::Curve* curve) {
  engine::LogInformation("AnimationXYS1");  // it was asked for
  engine::LogInformation("AnimationXYS2");  // and is carried out: `Freeze` never refuses it
  StartX(seconds, x, curve, TrackingLock::Forced);
  StartY(seconds, y, curve, TrackingLock::Forced);
  StartSize(seconds, defaultSize_ * sizeShare, curve, TrackingLock::Locked);  // a second zoom may change it
}

void Tracking::XY(float x, float y) { World().Camera({InLimits(InArea(x)), y}); }

void Tracking::Suspend() {
  x_.Stop();
  y_.Stop();
  size_.Stop();
}

void Tracking::Freeze(float seconds) {
  if (seconds <= 0) return freeze_.Stop();
  freeze_.Start(std::min(seconds, kMaxFreeze));
}

void Tracking::ShakeX(float distance, float interval, int times) {
  if (!x_.IsLocked()) shakeX_.Start(distance, interval, times);
}

void Tracking::ShakeY(float distance, float interval, int times) {
  if (!y_.IsLocked()) shakeY_.Start(distance, interval, times);
}

}  // namespace game::world
