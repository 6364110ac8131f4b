#pragma once

#include <array>

#include "engine/curve.h"
#include "engine/enum.h"

namespace game::world {

/// Battle: the cells ahead of the hero, the nearest first; o is a foe, x none.
ENUM_LIST(FramingName, Default, Center, Right, Battle_ooo, Battle_oox, Battle_oxo, Battle_oxx, Battle_xoo, Battle_xox,
          Battle_xxo, Battle_xxxo, RANGED_1, Manual, Falling, Jumping, Landing, Recall, LENGTH)

/// How far ahead of the hero the camera looks, and how it gets there.
struct Framing {
  float ColumnsAhead = 0;  ///< in columns
  float TrackingTime = 1;
  engine::Curve Curve;
};

/// All framings, from camera.txt.
class Framings {
 public:
  Framings();

  const Framing& operator[](FramingName name) const { return framings_[static_cast<std::size_t>(name)]; }

 private:
  std::array<Framing, static_cast<std::size_t>(FramingName::LENGTH)> framings_;
};

}  // namespace game::world
