#pragma once

#include <span>

#include "engine/shape.h"

namespace engine {
class Canvas;
}

namespace paper {

/// A way across a band, from one of its edges to the other.
struct Rung {
  engine::Point One, Other;
};

/// Draws the strip of paper that runs from rung to rung, with soft edges. It needs no cutting and no memory, so it may
/// be another one in each picture: a shadow, a trail, a rim. Where the last rung is the first, it is a ring.
void DrawBand(engine::Canvas& canvas, std::span<const Rung> rungs, engine::Colour colour, const engine::Matrix& place);

}  // namespace paper
