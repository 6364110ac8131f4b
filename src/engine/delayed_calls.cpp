#include "delayed_calls.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <span>

namespace engine {

namespace {

constexpr double kSoon = 0.125;     // seconds
constexpr std::size_t kPiles = 64;  // in which the calls of that time are sorted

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

/// Takes the calls that are due soon, and deals them onto piles by their times: only those of one pile are compared.
void DelayedCalls::Sort(double now) {
  horizon_ = now + kSoon;
  std::erase_if(later_, [this](const One& one) {
    if (one.due >= horizon_) return false;
    soon_.push_back(one);
    return true;
  });
  const auto pileOf = [this](const One& one) {  // what is overdue lies on the last one
    return static_cast<std::size_t>(std::min((horizon_ - one.due) * (kPiles / kSoon), kPiles - 1.0));
  };
  std::array<std::size_t, kPiles + 1> edges{};
  for (const One& one : soon_) ++edges[pileOf(one)];
  std::partial_sum(edges.begin(), edges.end(), edges.begin());
  const std::size_t waiting = later_.size();
  later_.insert(later_.end(), soon_.begin(), soon_.end());  // for a moment: they are dealt back from there
  for (const One& one : std::span(later_).subspan(waiting)) soon_[--edges[pileOf(one)]] = one;
  later_.resize(waiting);
  for (std::size_t i = 0; i < kPiles; ++i) {
    const auto pile = std::span(soon_).subspan(edges[i], edges[i + 1] - edges[i]);
    if (!std::ranges::is_sorted(pile, kIsAfter)) std::ranges::sort(pile, kIsAfter);
  }
}

}  // namespace engine
