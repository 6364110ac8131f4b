#pragma once

#include "engine/current.h"
#include "engine/real_timer.h"

namespace game::world {

/// Hit stops and slow motion: the whole game runs slower for a length of real time.
class TimeSpeed : public engine::Current<TimeSpeed> {
 public:
  TimeSpeed();
  ~TimeSpeed();

  /// A running slow motion is replaced only when `overWrite` is set, and never when it is locked.
  void StartScaling(float realTimeLength, float timeScale, bool overWrite, bool lockOverWrite);
  void EndScaling();  ///< unless it is locked
  void ForceEndScaling();

  bool IsActive() const;  ///< the game runs slower than it should

 private:
  void OnTimer();

  engine::RealTimer timer_;
  bool lockOverWrite_ = false;
};

}  // namespace game::world
