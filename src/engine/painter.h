#pragma once

#include "canvas.h"

namespace engine {

/// A picture in memory, row by row from above.
struct Image {
  int width = 0, height = 0;
  std::vector<Colour> pixels;

  Colour At(int x, int y) const { return pixels[static_cast<std::size_t>(y * width + x)]; }
};

/// Paints what is on the canvas in memory, on black. It needs neither a display nor a GPU.
void Paint(const Canvas& canvas, Image& image);

bool WritePicture(const Image& image, const char* file);  ///< as PNG

}  // namespace engine
