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
  place_ = -1;
}

void Component::Schedule(float seconds, Loop::Call call) {
  if (Gone()) return;
  const double next = std::nextafter(loop_.gameTime_, std::numeric_limits<double>::infinity());
  const double due = std::max(next, loop_.gameTime_ + seconds);
  const auto behind = std::lower_bound(loop_.delayed_.begin(), loop_.delayed_.end(), due,
                                       [](const Loop::DelayedCall& one, double time) { return one.due > time; });
  loop_.delayed_.insert(behind, {due, this, call});
  ++pending_;
}

void Component::Unschedule(Loop::Call call) {
  if (pending_ == 0) return;
  pending_ -= static_cast<int>(std::erase_if(
      loop_.delayed_, [&](const Loop::DelayedCall& one) { return one.owner == this && (!call || one.call == call); }));
}

}  // namespace engine
