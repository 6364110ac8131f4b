#pragma once

#include "names.h"

namespace Facilitator {

/// The state of the game's flow. It changes at once, but only once a frame.
class ScheduleManager {
 public:
  void SetSchedule(ENUM::Schedule next);
  void SetUpdateScheduleFlagRelease() { isUpdateSchedule_ = false; }

  ENUM::Schedule GetSchedule_Current() const { return current_; }

 private:
  bool isUpdateSchedule_ = false;
  ENUM::Schedule current_ = ENUM::Schedule::INITIALIZE;
};

}  // namespace Facilitator
