#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/node.h"
#include "panorama.h"

namespace paper {

struct Land;

/// A cell to stand on. Rows grow downwards.
struct Cell {
  int X = 0, Y = 0;
};

/// The ground of a stage, and what lies buried beneath it. Where one floor lies above another, the upper one is a slab.
///
/// The walking line of a cell runs at its view position, 37 to a column and 15 to a row.
class Ground : public engine::Node {
 public:
  explicit Ground(engine::Node& parent, engine::Point place = {}, float depth = 0) : Node(parent, place, depth) {}

  /// On a land as scenery.txt names it, instead of what it was before.
  void Build(std::string_view land, std::span<const Cell> cells);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  const Land* land_ = nullptr;
  std::vector<Cell> cells_;
  mutable Panorama picture_;  // cut for a screen: it is cut anew when that changes
  mutable engine::Mesh glow_;
  mutable float pixel_ = 0;
};

}  // namespace paper
