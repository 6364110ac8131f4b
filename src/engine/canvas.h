#pragma once

#include "shape.h"

namespace engine {

/// Where everything is drawn on: a list of soft triangles, back to front, that the screen shows in one go.
class Canvas {
 public:
  /// The size of a pixel in units, where 160 units fill the width. Shapes that are cut for another size are cut anew.
  float Pixel() const { return pixel_; }

  /// If any of it can be seen. What lies outside need not be drawn.
  bool Sees(const Box& box, const Matrix& place = {}) const;

  void Draw(const Mesh& mesh, const Matrix& place = {}, Colour tint = kWhite);

  /// Cuts and draws a shape that is another one in each picture. Keep what stays the same as a mesh.
  void Fill(const Shape& shape, const Ink& ink, const Matrix& place = {}, Colour tint = kWhite);

 private:
  float pixel_ = 1;
};

}  // namespace engine
