#include "component.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

Component::Component() : loop_(Loop::Current()), scope_(loop_.scope_) {}

Component::~Component() {
  Disable();
  CancelAll();
}

void Component::Enable() {
  if (Enabled() || Gone()) return;
  place_ = static_cast<int>(loop_.running_.size());
  loop_.running_.push_back(this);
}

void Component::Disable() {
  if (!Enabled()) return;
  loop_.running_[static_cast<std::size_t>(place_)] = nullptr;
  ++loop_.gaps_;
  place_ = -1;
}

void Component::Schedule(float seconds, DelayedCalls::Call call) {
  const double next = std::nextafter(loop_.gameTime_, std::numeric_limits<double>::infinity());
  // Up to 4 s, a `float` is exact enough for n frames to be n steps. Longer delays may end a step late, unnoticed.
  ScheduleAt(std::max(next, loop_.gameTime_ + seconds), call);
}

void Component::ScheduleAt(double due, DelayedCalls::Call call) {
  if (Gone()) return;
  loop_.delayed_.Add(due, *this, call);
  ++pending_;
}

void Component::Unschedule(DelayedCalls::Call call) {
  if (pending_ == 0) return;
  pending_ -= loop_.delayed_.Remove(
      [&](const DelayedCalls::One& one) { return one.owner == this && (!call || one.call == call); });
}

}  // namespace engine
