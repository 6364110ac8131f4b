#include "delayed_calls.h"

#include <algorithm>

namespace engine {

namespace {

constexpr double kSoon = 0.125;  // seconds

constexpr auto kIsAfter = [](const DelayedCalls::One& a, const DelayedCalls::One& b) {
  return a.due != b.due ? a.due > b.due : a.number > b.number;
};

}  // namespace

void DelayedCalls::Add(double due, Component& owner, Call call) {
  const One one{due, asked_++, &owner, call};
  if (due < horizon_) {
    soon_.insert(std::ranges::lower_bound(soon_, one, kIsAfter), one);
  } else {
    later_.push_back(one);
  }
}

bool DelayedCalls::Take(double now, One& next) {
  if (now >= horizon_) Sort(now);
  if (soon_.empty() || soon_.back().due > now) return false;
  next = soon_.back();
  soon_.pop_back();
  return true;
}

void DelayedCalls::Sort(double now) {
  horizon_ = now + kSoon;
  std::erase_if(later_, [this](const One& one) {
    if (one.due >= horizon_) return false;
    soon_.push_back(one);
    return true;
  });
  std::ranges::sort(soon_, kIsAfter);
}

}  // namespace engine
