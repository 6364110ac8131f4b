#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/node.h"
#include "engine/shape.h"

namespace paper {

/// A cell to stand on. Rows grow downwards.
struct Cell {
  int X = 0, Y = 0;
};

/// The ground of a stage and what lies buried beneath it. Where one floor lies above another, the upper one is a slab.
///
/// The walking line of a cell runs at its view position, 37 to a column and 15 to a row.
class Ground : public engine::Node {
 public:
  using Node::Node;

  void Build(std::string_view land, std::span<const Cell> cells);  ///< instead of what it was before
  void Clear();

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Block {  // what lies side by side is drawn together, and left out when it is not seen
    engine::Box Bounds;
    engine::Mesh Mesh;
  };
  std::vector<Block> blocks_;
};

}  // namespace paper
