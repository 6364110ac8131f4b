#include "time_speed.h"

#include <algorithm>

namespace GameSystem::World2D::TimeSpeed {

namespace {
constexpr float kMax = 1;
constexpr float kMin = 0.001f;
}  // namespace

TimeSpeed::~TimeSpeed() { SetForceNormalize(); }

bool TimeSpeed::IsActive() const { return Enabled() && engine::Loop::Current().TimeScale != kMax; }

void TimeSpeed::SetScaling(float realTimeLength, float timeScale, bool overWrite, bool lockOverWrite) {
  if (realTimeLength <= 0 || (IsActive() && !overWrite) || (Enabled() && lockOverWrite_)) return;
  lockOverWrite_ = lockOverWrite;
  restTime_ = realTimeLength;
  engine::Loop::Current().TimeScale = std::clamp(timeScale, kMin, kMax);
  Enable();
}

void TimeSpeed::SetNormalize() {
  if (!lockOverWrite_) SetForceNormalize();
}

void TimeSpeed::SetForceNormalize() {
  if (!Enabled()) return;
  lockOverWrite_ = false;
  engine::Loop::Current().TimeScale = kMax;
  Disable();
}

void TimeSpeed::OnFrame(float) {
  restTime_ -= engine::Loop::Current().RealDelta();
  if (restTime_ <= 0) SetForceNormalize();
}

}  // namespace GameSystem::World2D::TimeSpeed
