#pragma once

#include "engine/current.h"
#include "engine/real_timer.h"

namespace game::world {

/// Which slow motion takes the place of which.
enum class Slow {
  BETWEEN,  ///< of none: it comes only while no other runs
  USUAL,    ///< of these two
  KEPT,     ///< of these two, and `End` leaves it alone
  FALL      ///< of all: a keeper falls
};

/// Hit stops and slow motion: the whole game runs slower for a length of real time.
class TimeSpeed : public engine::Current<TimeSpeed> {
 public:
  TimeSpeed();
  ~TimeSpeed();

  int Start(float realSeconds, float timeScale, Slow kind = Slow::USUAL);  ///< its number, or 0 when another one stays
  void End();                                                              ///< unless it is kept
  void EndAll();
  bool IsActive() const { return timer_.Enabled(); }
  bool IsActive(int number) const { return IsActive() && number == count_; }

 private:
  void OnTimer();

  engine::RealTimer timer_;
  Slow kind_{};
  int count_ = 0;  // of slow motions
};

/// Slow motion that belongs to something of somebody's: with that it ends, whatever ended it, and it ends no other.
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
