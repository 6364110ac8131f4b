#pragma once

#include <array>
#include <initializer_list>
#include <vector>

#include "colour.h"
#include "geometry.h"

namespace engine {

using Ring = std::vector<Point>;
using Shape = std::vector<Ring>;  ///< straight-edged; rings that run against the outer ones are holes

struct Corner {
  Point place;
  Colour colour;
};
using Mesh = std::vector<Corner>;  ///< three corners are a triangle

/// What a shape is painted with: one colour, or a run of colours from the lowest stop to the highest.
class Ink {
 public:
  struct Stop {
    float y;
    Colour colour;
  };

  Ink(Colour colour = kWhite) : stops_{{0, colour}} {}
  Ink(std::vector<Stop> stops);
  Colour At(float y) const;
  bool Opaque() const;
  const std::vector<Stop>& Stops() const { return stops_; }

 private:
  std::vector<Stop> stops_;
};

/// Makes outer rings run one way and holes the other, however they were written: a hole is what lies in another ring.
/// Do it once, when a shape is read. What lies in a hole needs a shape of its own.
void Tidy(Shape& shape);
float AreaOf(const Ring& ring);  ///< below 0 when it runs with the clock
Shape Moved(Shape shape, const Matrix& way);
bool Holds(const Shape& shape, Point p);
Box BoundsOf(const Shape& shape);

/// The shape, grown on all sides: what shows around it is its dark line.
Shape Grown(const Shape& shape, float by);

/// Cuts a shape into triangles. Its edges fade over the length `soft`, which is the size of a pixel.
void Cut(Mesh& out, const Shape& shape, const Ink& ink, float soft);

/// The same in three tones: lit edge, body and shade. The body lies inside the first outline, the shade in the second.
void Cut(Mesh& out, const Shape& shape, const std::array<Ink, 3>& inks, const std::array<Shape, 2>& outlines,
         float soft);

/// Light that falls off around a point.
void Glow(Mesh& out, Point middle, float radius, Colour colour, int corners = 40);

}  // namespace engine
