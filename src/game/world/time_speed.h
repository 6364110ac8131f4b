#pragma once

#include "engine/current.h"
#include "engine/real_timer.h"

namespace GameSystem::World2D::TimeSpeed {

/// Hit stops and slow motion: the whole game runs slower for a length of real time.
class TimeSpeed : public engine::Current<TimeSpeed> {
 public:
  TimeSpeed();
  ~TimeSpeed();

  /// A running slow motion is replaced only when `overWrite` is set, and never when it is locked.
  void SetScaling(float realTimeLength, float timeScale, bool overWrite, bool lockOverWrite);
  void SetNormalize();  ///< unless it is locked
  void SetForceNormalize();

  bool IsActive() const;  ///< the game runs slower than it should

 private:
  void Event_Step();

  engine::RealTimer timer_;
  bool lockOverWrite_ = false;
};

}  // namespace GameSystem::World2D::TimeSpeed
