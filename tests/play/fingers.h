#pragma once

#include "engine/session.h"

/// A thumb on the glass: one touch at a time, each as long as a person makes it. Times are steps of the game.
class Fingers {
 public:
  static constexpr engine::Point kLeftPad{-39, -70}, kRightPad{39, -70};

  explicit Fingers(engine::Session& session) : session_(session) {}

  void Step();  ///< the touch goes on, or ends

  /// He is ready for the next one `rest` steps after it began, or after a hold has ended.
  void Tap(engine::Point place, int rest = 12) { Touch(place, {}, 4, rest); }
  void Flick(engine::Point place, engine::Point way) { Touch(place, way, 7, 10); }
  void Hold(engine::Point place, int length, int rest = 20) { Touch(place, {}, length, length + rest); }
  void Keep() { lifted_ += lifted_ == now_ + 1; }  ///< a hold that would end in the next step lasts for one more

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
