#pragma once

#include "colour.h"
#include "geometry.h"

namespace engine {

class Canvas;

/// Something to look at that sprites can show. Its own 0,0 is the point that it is placed and turned by.
class Picture {
 public:
  virtual ~Picture() = default;
  virtual void Draw(Canvas& canvas, const Matrix& place, Colour tint) const = 0;
  virtual Box Bounds() const = 0;
};

}  // namespace engine
