#pragma once

#include <string_view>
#include <vector>

#include "engine/node.h"
#include "engine/shape.h"

namespace paper {

struct Land;

/// The land behind a stage: sky, light and sheets of paper, each farther than the next.
///
/// Its 0,0 is the middle of the screen. Sideways each sheet moves by a share of its own, the close ones most; up to 60
/// units either way no edge shows. Up and down all sheets move alike, and above them is only sky.
class Backdrop : public engine::Node {
 public:
  static constexpr float kLine = 39;  ///< how far the walking line lies above the middle of the screen

  /// A land as scenery.txt names it: "ash", "nest", "forest" ...
  Backdrop(engine::Node& parent, std::string_view land);

  /// Where the walking line lies on this screen, seen from its middle. Pictures that fill it have a line of their own.
  float Line() const;

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  /// Sheets that move together.
  struct Layer {
    float Share;
    engine::Mesh Mesh;
  };
  class Cutter;

  const Land* land_;
  mutable std::vector<Layer> layers_;  // cut for a screen: they are cut anew when it changes
  mutable engine::Point screen_;
};

}  // namespace paper
