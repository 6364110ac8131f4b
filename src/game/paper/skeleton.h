#pragma once

#include <vector>

#include "clip.h"
#include "wardrobe.h"

namespace paper {

/// Where all parts of a body are when it holds a pose. 0,0 is the ground below its middle, and it looks to the right.
class Skeleton {
 public:
  /// Puts every part of the dress in its place, and the body on the ground.
  void Stand(const Dress& dress, const Pose& pose, const Clip::Cue& cue);

  const engine::Matrix& PlaceOf(std::size_t piece) const { return places_[piece]; }
  const engine::Matrix& PlaceOf(Slot slot) const { return slots_[static_cast<std::size_t>(slot)]; }

  /// Where the neck is, as long as nothing lifts the body.
  static engine::Point NeckOf(const Dress& dress, const Pose& pose);

 private:
  void Put(Slot slot, engine::Point place, float forwards, float length = 1);
  void PutArms(const Dress& dress, const Pose& pose, const engine::Matrix& body);
  void PutLegs(const Pose& pose, engine::Point hip);
  void LiftFromGround(const Dress& dress, const Clip::Cue& cue);

  engine::Matrix root_;
  std::array<engine::Matrix, kSlots> slots_;
  std::vector<engine::Matrix> places_;  // of the pieces of the dress
};

}  // namespace paper
