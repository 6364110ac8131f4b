#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/node.h"
#include "panorama.h"

namespace paper {

struct Land;

/// A cell to stand on, by its column and its row. Rows count downwards.
struct Cell {
  int X = 0, Y = 0;
};

/// The ground of a stage, and what lies buried beneath it. Where one floor lies above another, the upper one is a slab.
///
/// A column is 37 units wide, a row 15 high. The line on which bodies walk lies at the middle of their cell.
class Ground : public engine::Node {
 public:
  explicit Ground(engine::Node& parent) : Node(parent) {}

  /// Another ground, made as scenery.txt tells it for that land.
  void Build(std::string_view land, std::span<const Cell> cells);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  const Land* land_ = nullptr;
  std::vector<Cell> cells_;
  mutable Panorama picture_;  // cut for pixels of one size: it is cut anew when that changes
  mutable engine::Mesh glow_;
  mutable float pixel_ = 0;
};

}  // namespace paper
