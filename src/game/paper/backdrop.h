#pragma once

#include <string_view>
#include <vector>

#include "engine/node.h"
#include "engine/shape.h"

namespace paper {

/// The land behind a stage: sky, light and sheets of paper, each farther than the next.
///
/// Its 0,0 is the middle of the screen. Sideways its sheets follow by their own shares, the close ones most, 60 units
/// either way without an edge; upwards the whole picture goes, with its sky above it.
class Backdrop : public engine::Node {
 public:
  /// `land` as scenery.txt names it: "ash", "nest", "forest" ... `tall` is the height of the screen in units.
  Backdrop(engine::Node& parent, std::string_view land, float tall);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  struct Sheet {
    float Share;
    engine::Mesh Mesh;
  };
  std::vector<Sheet> sheets_;
};

}  // namespace paper
