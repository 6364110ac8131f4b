#include "limiter.h"

#include <utility>

namespace engine {

namespace {
constexpr float kCeiling = 0.97f;    // of the loudest that a device can play
constexpr float kRecovery = 0.004f;  // how much the gain rises in a block: from 0 to 1 in a third of a second
}  // namespace

void Limiter::Apply(Block& block) {
  float peak = kCeiling;
  for (const Sample& sample : block) peak = std::max({peak, std::abs(sample.left), std::abs(sample.right)});
  const float needed = kCeiling / peak;

  // At each joint of two blocks the gain suits both, so on the straight way between two joints it suits the block.
  const float next = std::min({needed_, needed, gain_ + kRecovery});
  float gain = gain_;
  for (Sample& sample : waiting_) {
    sample = {sample.left * gain, sample.right * gain};
    gain += (next - gain_) / kBlock;
  }
  gain_ = next;
  needed_ = needed;
  std::swap(block, waiting_);
}

}  // namespace engine
