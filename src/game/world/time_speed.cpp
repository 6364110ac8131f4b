#include "time_speed.h"

#include <algorithm>

#include "engine/log.h"

namespace game::world {

namespace {

constexpr float kMax = 1;
constexpr float kMin = 0.001f;

float& Scale() { return engine::Loop::Current().TimeScale; }

}  // namespace

TimeSpeed::TimeSpeed() { timer_.OnStep.To<&TimeSpeed::OnTimer>(*this); }
TimeSpeed::~TimeSpeed() { Scale() = kMax; }

bool TimeSpeed::IsActive() const { return timer_.Enabled() && Scale() != kMax; }

bool TimeSpeed::StartScaling(float realSeconds, float timeScale, bool overWrite, bool lockOverWrite) {
  if (realSeconds <= 0 || (IsActive() && !overWrite) || (timer_.Enabled() && lockOverWrite_)) return false;
  lockOverWrite_ = lockOverWrite;
  ++count_;
  timer_.Start(realSeconds);
  Scale() = std::clamp(timeScale, kMin, kMax);
  engine::LogInformation("TimeSpeed Activate = ", realSeconds, ",", lockOverWrite ? "True" : "False", ",", Scale());
  return true;
}

void TimeSpeed::EndScaling() {
  if (!timer_.Enabled() || !lockOverWrite_) ForceEndScaling();
}

void TimeSpeed::ForceEndScaling() {
  engine::LogInformation("TimeSpeed Deactive ");
  timer_.Disable();
  Scale() = kMax;
}

Slowness::Slowness(float realSeconds, float timeScale) {
  auto& time = TimeSpeed::Get();
  if (time.StartScaling(realSeconds, timeScale, true, true)) number_ = time.count_;
}

Slowness::~Slowness() {
  if (TimeSpeed::Get().count_ == number_) TimeSpeed::Get().ForceEndScaling();
}

void TimeSpeed::OnTimer() {
  if (!timer_.Enabled()) return ForceEndScaling();
  engine::LogInformation("TimeScale = ", Scale());
}

}  // namespace game::world
