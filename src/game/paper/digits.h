#pragma once

#include <string_view>

#include "engine/canvas.h"

namespace paper {

/// Writes a number in knife-cut digits around `place`, with a line around them.
void DrawDigits(engine::Canvas& canvas, const engine::Matrix& place, std::string_view number, float height,
                engine::Colour face, engine::Colour line);

}  // namespace paper
