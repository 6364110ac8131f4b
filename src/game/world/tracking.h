#pragma once

#include <optional>

#include "engine/count_timer.h"
#include "engine/tween.h"
#include "game/forward.h"

namespace game::world {

enum class TrackingLock {
  None,
  Locked,  ///< only another locked move or a forced one takes its place
  Forced   ///< nothing takes its place, and no border stops it
};

/// Moves one value of the camera: its x, its y or its zoom.
class Track {
 public:
  explicit Track(void (*show)(float)) : tween_(show) {}

  bool Accepts(TrackingLock lock) const;  ///< a new move with this lock may replace the one that runs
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

  /// Moves it by -`distance`, back, and so on: `times` + 1 moves, one every `interval` seconds. After an even number of
  /// `times` it stays aside until the camera moves next. Does nothing while it shakes already, and hardly shows while
  /// the camera moves: that sets its place anew in each step.
  void Start(float distance, float interval, int times);

 private:
  void OnFrame(float seconds) override;

  void (*push_)(float);
  float distance_ = 0;
  float interval_ = 0;
  float timer_ = 0;
  int movesLeft_ = 0;
};

/// Moves the camera, and keeps it within the stage.
class Tracking {
 public:
  explicit Tracking(const stage::StageLogic& stage);

  // These also zoom back to the default size. `Freeze` refuses them all, even locked ones.
  void SlideXY(float seconds, float x, float y, const engine::Curve* curve, bool trackingLock);
  void SlideX(float seconds, float x, const engine::Curve* curve, bool trackingLock);
  void SlideY(float seconds, float y, const engine::Curve* curve, bool trackingLock);

  /// `sizeShare` is a share of the default size, a small one is near. Neither `Freeze` nor another move stops it.
  void SlideAndZoom(float seconds, float x, float y, float sizeShare, const engine::Curve* curve);
  void XY(float x, float y);  ///< at once; a move that is under way goes on
  void Suspend();             ///< it stays where it is; shakes and a freeze go on

  void Freeze(float seconds);  ///< what is under way goes on, but new moves are refused, for 10 seconds at most
  // Refused while a locked move runs along that axis, but not while a forced one does.
  void ShakeX(float distance, float interval, int times);
  void ShakeY(float distance, float interval, int times);

  void LimitX(float min, float max) { limits_ = {min, max}; }  ///< for the picture's middle, but not in a zoom
  void UnlimitX() { limits_.reset(); }

  float EndX() const { return x_.End(); }
  float EndY() const { return y_.End(); }

  void FitScreen();

 private:
  float InArea(float x) const;
  float InLimits(float x) const;
  void StartX(float seconds, float x, const engine::Curve* curve, TrackingLock lock);
  void StartY(float seconds, float y, const engine::Curve* curve, TrackingLock lock);
  void StartSize(float seconds, float size, const engine::Curve* curve, TrackingLock lock);

  const stage::StageLogic& stage_;
  Track x_, y_, size_;
  Shake shakeX_, shakeY_;
  engine::CountTimer freeze_;
  std::optional<std::pair<float, float>> limits_;
  float defaultSize_ = 0;  // half of the height that the camera shows when it is not zoomed
};

}  // namespace game::world
