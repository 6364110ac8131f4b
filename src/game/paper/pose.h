#pragma once

#include <array>

#include "engine/enum.h"
#include "engine/geometry.h"

namespace paper {

/// What can be turned or moved in a body, by the names that the clips use; each holds two numbers. Ahead is x, and
/// angles turn forwards.
ENUM_LIST(Joint, hip, air, roll, torso, head, armF, armB, both, weapon, off, tail, tip, back, skirt, sway, tall, turn,
          reach, footF, footB)

constexpr int kJoints = 20;

/// The places on a body where its pictures are, from back to front.
ENUM_LIST(Slot, back, off, armB, legB, footB, legF, footF, tip, tail, load, torso, skirt, weapon, head, neck, armF,
          front)

constexpr int kSlots = 17;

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
