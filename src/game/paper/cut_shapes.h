#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "band.h"

namespace paper {

/// A shape that points to the right. Its numbers are, by its name: `star` rays radius heart, `bang` rays radius, `gon`
/// corners radius, `slab` length height slant, `splinter` and `blade` length width. Empty for other names.
engine::Shape CutShape(std::string_view name, std::span<const float> numbers);

/// Rims that may grow thinner (`wide`) or shorter (`length`) from picture to picture: shares of what is written. The
/// numbers of a ring are corners, radius and width, those of an arc radius, degrees and width.
void CutRing(std::vector<Rung>& rim, std::span<const float> numbers, float wide);
void CutArc(std::vector<Rung>& rim, std::span<const float> numbers, float length, float wide);

}  // namespace paper
