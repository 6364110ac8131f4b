#include "time_speed.h"

#include <algorithm>

#include "engine/log.h"

namespace game::world {

namespace {

constexpr float kNormal = 1;
constexpr float kSlowest = 0.001f;  // never 0: game time always passes

float& Scale() { return engine::Loop::Current().TimeScale; }

}  // namespace

TimeSpeed::TimeSpeed() { timer_.OnStep.To<&TimeSpeed::OnTimer>(*this); }
TimeSpeed::~TimeSpeed() { Scale() = kNormal; }

int TimeSpeed::Start(float realSeconds, float timeScale, Slow kind) {
  if (kind == Slow::FALL) EndAll();  // so nothing refuses it
  if (realSeconds <= 0 || (IsActive() && (kind == Slow::BETWEEN || kind_ >= Slow::KEPT))) return 0;
  kind_ = kind;
  timer_.Start(realSeconds);
  Scale() = std::clamp(timeScale, kSlowest, kNormal);
  engine::LogInformation("TimeSpeed Activate = ", realSeconds, ",", kind < Slow::KEPT ? "False" : "True", ",", Scale());
  return ++count_;
}

void TimeSpeed::End() {
  if (kind_ < Slow::KEPT) EndAll();
}

void TimeSpeed::EndAll() {
  engine::LogInformation("TimeSpeed Deactive ");
  timer_.Disable();
  kind_ = {};
  Scale() = kNormal;
}

void TimeSpeed::OnTimer() {
  if (!timer_.Enabled()) return EndAll();
  engine::LogInformation("TimeScale = ", Scale());  // in each step: so the log tells how long it lasted
}

}  // namespace game::world
