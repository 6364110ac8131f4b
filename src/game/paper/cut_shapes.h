#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "band.h"

namespace paper {

/// Shapes that are cut by numbers, with y downwards and pointing to the right: `star` rays radius heart, `bang` rays
/// radius, `gon` corners radius, `slab` length height slant, `splinter` and `blade` length width. Empty for other
/// names.
engine::Shape CutShape(std::string_view name, std::span<const float> numbers);

/// Their rims are cut anew as they grow thin: corners radius rim, and radius degrees rim.
void CutRing(std::vector<Rung>& rim, std::span<const float> numbers, float wide);
void CutArc(std::vector<Rung>& rim, std::span<const float> numbers, float length, float wide);

}  // namespace paper
