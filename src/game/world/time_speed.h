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
  /// False when nothing has changed.
  bool StartScaling(float realSeconds, float timeScale, bool overWrite, bool lockOverWrite);
  void EndScaling();  ///< unless it is locked
  void ForceEndScaling();

  bool IsActive() const;  ///< the game runs slower than it should

 private:
  friend class Slowness;

  void OnTimer();

  engine::RealTimer timer_;
  bool lockOverWrite_ = false;
  int count_ = 0;  // of slow motions
};

/// Slow motion that belongs to something of somebody's: with that it ends, whatever ended it, and it ends no other.
class Slowness {
 public:
  Slowness(float realSeconds, float timeScale);
  ~Slowness();
  Slowness(const Slowness&) = delete;

 private:
  int number_ = 0;
};

}  // namespace game::world
