#pragma once

#include <vector>

#include "land.h"

namespace paper {

constexpr float kSceneryLeft = -150, kSceneryRight = 150;  ///< so wide, it may drift without showing its ends
constexpr float kMiddle = 80;  ///< of the screen: scenery.txt counts from its left edge, and downwards

/// A piece of scenery and where it stands, seen from the middle of the walking line.
struct Spot {
  const Part* Paper;
  engine::Point Place;
  float Size, Turn;
};

std::vector<Spot> SpotsOf(const Land::Piece& piece);  ///< one, or a row over the whole width
engine::Ring EdgeOf(const Land::Piece& piece);        ///< the upper edge of a sheet, from left to right

}  // namespace paper
