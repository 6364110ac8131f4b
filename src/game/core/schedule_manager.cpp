#include "schedule_manager.h"

#include "engine/log.h"

namespace Facilitator {

void ScheduleManager::SetSchedule(ENUM::Schedule next) {
  if (next == current_) return engine::LogWarning("EqualEnum : ", next);
  if (isUpdateSchedule_) return engine::LogWarning("DoneUpdate!");
  current_ = next;
  isUpdateSchedule_ = true;
}

}  // namespace Facilitator
