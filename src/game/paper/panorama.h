#pragma once

#include <vector>

#include "engine/shape.h"

namespace engine {
class Canvas;
}

namespace paper {

/// A picture as long as a stage, in fields side by side: only those are drawn that can be seen.
class Panorama {
 public:
  static constexpr float kField = 4 * 37;  ///< how wide a field is: four columns
  static constexpr float kDeep = 500;      ///< how far it goes on below all edges

  /// Below this edge, which runs from left to right, it hides all that is farther.
  engine::Ring Hiding;

  void Clear(float left, float right);  ///< empty, and so long
  void NextLayer();                     ///< what is added from now on lies in front

  std::size_t Fields() const { return fields_; }
  float LeftOf(std::size_t field) const { return left_ + static_cast<float>(field) * kField; }
  std::size_t FieldAt(float x) const;
  engine::Mesh& At(std::size_t field) { return layers_.back()[field].Mesh; }  ///< of the front layer

  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const;
  void Close();  ///< call it when everything was added

 private:
  struct Field {
    engine::Mesh Mesh;
    engine::Box Bounds;
  };
  float left_ = 0;
  std::size_t fields_ = 0;
  std::vector<std::vector<Field>> layers_;
};

/// The part of a ring that lies in a box.
engine::Ring Clipped(const engine::Ring& ring, engine::Box box);

}  // namespace paper
