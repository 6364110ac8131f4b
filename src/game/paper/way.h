#pragma once

#include <vector>

#include "engine/geometry.h"

namespace paper {

/// Where something was, as long as its trails show it.
class Way {
 public:
  void Clear() { marks_.clear(); }
  void Add(float time, const engine::Matrix& place, float remember);
  engine::Matrix At(float time, const engine::Matrix& now) const;

 private:
  struct Mark {
    float Time;
    engine::Matrix Place;
  };
  std::vector<Mark> marks_;
};

}  // namespace paper
