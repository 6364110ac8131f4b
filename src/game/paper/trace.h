#pragma once

#include <vector>

#include "engine/geometry.h"

namespace paper {

/// Where something was in the last moments, for the trails behind it.
class Trace {
 public:
  void Clear() { marks_.clear(); }
  /// And forgets what is older than `remember` seconds.
  void Add(float time, const engine::Matrix& place, float remember);
  engine::Matrix At(float time, const engine::Matrix& now) const;  ///< `now` is where it is, for times after the last

 private:
  struct Mark {
    float Time;
    engine::Matrix Place;
  };
  std::vector<Mark> marks_;
};

}  // namespace paper
