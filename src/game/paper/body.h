#pragma once

#include <array>

#include "cloth.h"
#include "motion.h"
#include "skeleton.h"
#include "sweep.h"

namespace paper {

/// What moves in a figure: joints, cloth and the light behind blades. It catches up with time only when it is drawn.
class Body {
 public:
  void Wear(const Dress& dress) { dress_ = &dress; }
  const Dress* Worn() const { return dress_; }

  Motion Moving;

  /// Goes on to this moment. `place` leads from the body's units to the world's: cloth feels how it is carried.
  void Follow(double now, const engine::Matrix& place);
  bool IsSeen(double now) const;  ///< it was drawn a moment ago
  void Pose(double now);          ///< takes the pose of this moment; cloth and blades stay as they are

  // As the last `Follow` or `Pose` has left it.
  const Skeleton& Bones() const { return skeleton_; }
  const Clip::Cue& Cue() const { return *cue_; }
  const std::array<Sweep, 2>& Sweeps() const { return sweeps_; }  ///< of what the near and the far hand hold
  /// Tip and grip of what a hand holds; it must not be empty.
  std::pair<engine::Point, engine::Point> Blade(Slot slot) const;

 private:
  void Step(double now, const engine::Matrix& place);

  const Dress* dress_ = nullptr;
  const Clip::Cue* cue_ = nullptr;
  Skeleton skeleton_;
  Cloth cloth_;
  std::array<Sweep, 2> sweeps_;
  engine::Point neck_, carried_;  // where the neck and the whole body were in the world
  double seen_ = -1;              // the moment up to which cloth and blades have moved
};

}  // namespace paper
