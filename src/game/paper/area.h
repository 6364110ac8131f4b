#pragma once

#include <array>

#include "engine/colour.h"
#include "engine/enum.h"
#include "lines.h"

namespace paper {

/// What an area's colours are for: sky, sheets from far to near, what lies beneath, the edge of the ground, what lives
/// or burns, foes' marks, healing, and the light and the shade on all things.
ENUM_LIST(Hue, sky1, sky2, far, mid, near, deep, edge, accent, danger, heal, light, dark)

class Area {
 public:
  Area() = default;
  explicit Area(std::span<const Word> colours);  ///< one for each hue

  engine::Colour operator[](Hue hue) const { return colours_[static_cast<std::size_t>(hue)]; }

  /// A colour as the sources write it: "far/sky2/60" is `far` with 60 % of `sky2`. "#ffffff" may stand for either.
  engine::Colour Mixed(Word tone) const;

 private:
  engine::Colour Plain(Word word) const;

  std::array<engine::Colour, 12> colours_;
};

engine::Colour ColourIn(Word word);  ///< "#f7ebda"; a fault when it is none

}  // namespace paper
