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

int TimeSpeed::Start(float realSeconds, float timeScale, Slow kind) {
  if (kind == Slow::FALL) EndAll();
  if (realSeconds <= 0 || (IsActive() && (kind == Slow::BETWEEN || kind_ >= Slow::KEPT))) return 0;
  kind_ = kind;
  timer_.Start(realSeconds);
  Scale() = std::clamp(timeScale, kMin, kMax);
  engine::LogInformation("TimeSpeed Activate = ", realSeconds, ",", kind < Slow::KEPT ? "False" : "True", ",", Scale());
  return ++count_;
}

void TimeSpeed::End() {
  if (!IsActive() || kind_ < Slow::KEPT) EndAll();
}

void TimeSpeed::EndAll() {
  engine::LogInformation("TimeSpeed Deactive ");
  timer_.Disable();
  Scale() = kMax;
}

void TimeSpeed::OnTimer() {
  if (!timer_.Enabled()) return EndAll();
  engine::LogInformation("TimeScale = ", Scale());
}

}  // namespace game::world
