#pragma once

#include <vector>

#include "engine/shape.h"

namespace engine {
class Canvas;
}

namespace paper {

/// A picture as long as a stage, in panels side by side: only those are drawn that can be seen.
class Panorama {
 public:
  static constexpr float kPanel = 4 * 37;  ///< how wide a panel is: four columns
  static constexpr float kDeep = 500;      ///< how far it goes on below all edges

  /// Below this edge, which runs from left to right, it hides all that is farther.
  engine::Ring Hiding;

  void Clear(float left, float right);  ///< empty, from `left` to `right`
  void NextLayer();                     ///< what is added from now on lies in front

  std::size_t Panels() const { return panels_; }
  float LeftOf(std::size_t panel) const { return left_ + static_cast<float>(panel) * kPanel; }
  std::size_t PanelAt(float x) const;
  engine::Mesh& At(std::size_t panel) { return layers_.back()[panel].Mesh; }  ///< of the front layer

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const;
  void Close();  ///< call it when everything was added

 private:
  struct Panel {
    engine::Mesh Mesh;
    engine::Box Bounds;
  };
  float left_ = 0;
  std::size_t panels_ = 0;
  std::vector<std::vector<Panel>> layers_;
};

/// The part of a ring that lies in a box.
engine::Ring Clipped(const engine::Ring& ring, engine::Box box);

}  // namespace paper
