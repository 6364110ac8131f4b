#pragma once

#include <array>

#include "recording.h"

namespace engine {

/// Turns the whole mix down for a moment when it gets too loud, so that nothing is clipped. Works a block behind.
class Limiter {
 public:
  static constexpr int kBlock = 64;
  using Block = std::array<Sample, kBlock>;

  /// Takes a block and gives the one before it.
  void Apply(Block& block);

 private:
  Block waiting_{};
  float needed_ = 1;  // by the waiting block
  float gain_ = 1;    // reached when it begins
};

}  // namespace engine
