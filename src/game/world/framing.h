#pragma once

#include <array>

#include "engine/curve.h"
#include "engine/enum.h"

namespace game::world {

/// The situations that the camera frames each in its own way. Those called Battle_ tell which cells ahead of the player
/// hold a foe, the nearest cell first: o is one with a foe, x one without. Right is for a broad foe that is near.
ENUM_LIST(FramingName, Default, Center, Right, Battle_ooo, Battle_oox, Battle_oxo, Battle_oxx, Battle_xoo, Battle_xox,
          Battle_xxo, Battle_xxxo, LongShot, Manual, Falling, Jumping, Landing, Recall, LENGTH)

/// How far ahead of the player the camera looks, and how it gets there. A move that has a place or a time of its own
/// takes only the rest from here.
struct Framing {
  float ColumnsAhead = 0;
  float TrackingTime = 1;  ///< in seconds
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
