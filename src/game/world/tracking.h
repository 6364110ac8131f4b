#pragma once

#include <optional>

#include "engine/count_timer.h"
#include "engine/tween.h"
#include "game/forward.h"

namespace game::world {

enum class TrackingLock {
  None,
  Locked,  ///< only another locked move takes its place
  Forced   ///< nothing does, and no border stops it
};

/// One value of the camera on its way.
class Track {
 public:
  explicit Track(void (*show)(float)) : tween_(show) {}

  bool Accepts(TrackingLock lock) const;
  void Start(float from, float to, float seconds, const engine::Curve* curve, TrackingLock lock);
  void Stop();

  bool IsMoving() const { return tween_.Enabled(); }
  bool IsLocked() const { return IsMoving() && lock_ == TrackingLock::Locked; }
  float End() const { return end_; }

 private:
  engine::Tween tween_;
  TrackingLock lock_ = TrackingLock::None;
  float end_ = 0;
};

/// Knocks the camera to and fro along one axis.
class Shake : engine::Component {
 public:
  explicit Shake(void (*push)(float distance)) : push_(push) {}

  void Start(float distance, float updateTime, int times);  ///< unless it shakes already

 private:
  void OnFrame(float seconds) override;

  void (*push_)(float);
  float distance_ = 0;
  float updateTime_ = 0;
  float timer_ = 0;
  int rest_ = 0;
};

/// Brings the camera to where it is to look, within the stage.
class Tracking {
 public:
  explicit Tracking(const stage::StageLogic& stage);

  // These also zoom back to the default size.
  void SlideXY(float seconds, float x, float y, const engine::Curve* curve, bool trackingLock);
  void SlideX(float seconds, float x, const engine::Curve* curve, bool trackingLock);
  void SlideY(float seconds, float y, const engine::Curve* curve, bool trackingLock);

  void SlideAndZoom(float seconds, float x, float y, float sizePercent, const engine::Curve* curve, bool trackingLock);
  void XY(float x, float y);
  void Suspend();

  void Freeze(float seconds);  ///< refuses new moves, at most for 10 seconds
  void ShakeX(float distance, float updateTime, int times);
  void ShakeY(float distance, float updateTime, int times);

  struct Width {
    float Max, Min;
  };
  void LimitWidth(std::optional<Width> width) { limits_ = width; }

  bool IsTracking() const { return x_.IsMoving() || y_.IsMoving(); }
  float EndX() const { return x_.End(); }
  float EndY() const { return y_.End(); }

  void FitScreen();

 private:
  float InArea(float x) const;
  float InWidth(float x) const;
  void StartX(float seconds, float x, const engine::Curve* curve, TrackingLock lock);
  void StartY(float seconds, float y, const engine::Curve* curve, TrackingLock lock);
  void StartSize(float seconds, float size, const engine::Curve* curve, TrackingLock lock);

  const stage::StageLogic& stage_;
  Track x_, y_, size_;
  Shake shakeX_, shakeY_;
  engine::CountTimer freeze_;
  std::optional<Width> limits_;
  float defaultSize_ = 0;
};

}  // namespace game::world
