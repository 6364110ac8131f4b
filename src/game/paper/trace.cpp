#include "trace.h"

#include <algorithm>

namespace paper {

using engine::Matrix;

void Trace::Add(float time, const Matrix& place, float remember) {
  std::erase_if(marks_, [=](const Mark& mark) { return mark.Time < time - remember; });
  marks_.push_back({time, place});
}

Matrix Trace::At(float time, const Matrix& now) const {
  const auto next = std::ranges::find_if(marks_, [time](const Mark& mark) { return mark.Time > time; });
  if (next == marks_.end()) return now;
  if (next == marks_.begin()) return next->Place;
  const Mark& last = next[-1];
  const float share = (time - last.Time) / (next->Time - last.Time);
  Matrix between = last.Place;  // as it was turned then
  between.place = last.Place.place + (next->Place.place - last.Place.place) * share;
  return between;
}

}  // namespace paper
