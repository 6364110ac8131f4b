#include "shape.h"

namespace engine {

Shape Grown(const Shape& shape, float) { return shape; }
void Cut(Mesh&, const Shape&, const Ink&, float) {}
void Cut(Mesh&, const Shape&, const std::array<Ink, 3>&, const std::array<Shape, 2>&, float) {}
void Glow(Mesh&, Point, float, Colour, int) {}

}  // namespace engine
