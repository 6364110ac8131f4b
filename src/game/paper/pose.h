#pragma once

#include <algorithm>
#include <array>

#include "engine/enum.h"
#include "engine/geometry.h"

namespace paper {

/// What can be turned or moved in a body, by the names that clips.txt uses; its head explains them. Each holds two
/// numbers; an angle is the first, and turns forwards.
ENUM_LIST(Joint, hip, air, roll, torso, head, armF, armB, both, weapon, off, tail, tip, back, skirt, sway, tall, turn,
          reach, footF, footB)

constexpr int kJoints = static_cast<int>(std::ranges::count(MembersOf(Joint()), ',')) + 1;

/// The places on a body where its pictures are, from back to front. A name that ends with F is on the near side, one
/// with B on the far side.
ENUM_LIST(Slot, back, off, armB, legB, footB, legF, footF, tip, tail, load, torso, skirt, weapon, head, neck, armF,
          front)

constexpr int kSlots = static_cast<int>(std::ranges::count(MembersOf(Slot()), ',')) + 1;

/// How a body holds itself.
struct Pose {
  Pose();  ///< it stands upright

  engine::Point& operator[](Joint joint) { return values_[static_cast<std::size_t>(joint)]; }
  const engine::Point& operator[](Joint joint) const { return values_[static_cast<std::size_t>(joint)]; }

 private:
  std::array<engine::Point, kJoints> values_;
};

inline Pose::Pose() {
  (*this)[Joint::tall] = (*this)[Joint::turn] = (*this)[Joint::reach] = {1, 0};
  (*this)[Joint::footF] = {-1.6f, 0};
  (*this)[Joint::footB] = {1.8f, 0};
}

}  // namespace paper
