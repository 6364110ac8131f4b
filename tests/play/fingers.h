#pragma once

#include <algorithm>

#include "engine/session.h"

/// A thumb on the glass: one touch at a time, each as long as a person makes it. Times are steps of the game.
class Fingers {
 public:
  static constexpr engine::Point kLeftPad{-39, -70}, kRightPad{39, -70};

  explicit Fingers(engine::Session& session) : session_(session) {}

  void Step();  ///< the touch goes on, or ends

  /// After `rest`, counted from now, he is ready for the next one.
  void Tap(engine::Point place, int rest = 12) { Touch(place, {}, 4, rest); }
  void Flick(engine::Point place, engine::Point way) { Touch(place, way, 7, 10); }
  void Hold(engine::Point place, int length, int rest = 20) { Touch(place, {}, length, length + rest); }
  void Keep() { lifted_ = std::max(lifted_, now_ + 2); }  ///< the hold lasts a moment longer

  bool IsLifted() const { return now_ > lifted_; }  ///< what is urgent may be done now
  bool IsRested() const { return IsLifted() && now_ >= rested_; }
  int Now() const { return now_; }

 private:
  void Touch(engine::Point place, engine::Point way, int length, int rest);

  engine::Session& session_;
  engine::Point place_, way_;
  int now_ = 0;
  int pressed_ = 0;
  int lifted_ = 0;
  int rested_ = 0;
};
