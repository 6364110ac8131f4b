#pragma once

#include "engine/current.h"
#include "engine/real_timer.h"

namespace game::world {

/// Which slow motion may replace which.
enum class Slow {
  BETWEEN,  ///< begins only while no other runs
  USUAL,    ///< replaces one of its own kind, or one of `BETWEEN`
  KEPT,     ///< replaces those two; only `FALL` and `EndAll` end it before its time
  FALL      ///< replaces any: a keeper (the boss of an area) falls
};

/// Hit stops and slow motion: the whole game runs slower for a length of real time.
class TimeSpeed : public engine::Current<TimeSpeed> {
 public:
  TimeSpeed();
  ~TimeSpeed();

  /// Gives the number of this slow motion, or 0 when it does not begin.
  int Start(float realSeconds, float timeScale, Slow kind = Slow::USUAL);
  void End();  ///< leaves `KEPT` and `FALL` alone
  void EndAll();
  bool IsActive() const { return timer_.Enabled(); }
  bool IsActive(int number) const { return IsActive() && number == count_; }  ///< never of 0

 private:
  void OnTimer();

  engine::RealTimer timer_;
  Slow kind_{};
  int count_ = 0;  // of slow motions, which is also the number of the last one
};

/// Slow motion that ends with this object at the latest. It never ends one that has replaced it.
class Slowness {
 public:
  Slowness(float realSeconds, float timeScale) : number_(TimeSpeed::Get().Start(realSeconds, timeScale, Slow::KEPT)) {}
  ~Slowness() {
    if (IsActive()) TimeSpeed::Get().EndAll();
  }
  Slowness(const Slowness&) = delete;

  bool IsActive() const { return TimeSpeed::Get().IsActive(number_); }

 private:
  const int number_;
};

}  // namespace game::world
