#include "shape.h"

#include <algorithm>

namespace engine {

Ink::Ink(std::vector<Stop> stops) : stops_(std::move(stops)) {}

Colour Ink::At(float y) const {
  const auto above = std::ranges::find_if(stops_, [y](const Stop& stop) { return stop.y > y; });
  if (above == stops_.begin()) return stops_.front().colour;
  if (above == stops_.end()) return stops_.back().colour;
  const Stop& below = above[-1];
  return Mix(below.colour, above->colour, (y - below.y) / (above->y - below.y));
}

bool Ink::Opaque() const {
  return std::ranges::all_of(stops_, [](const Stop& stop) { return stop.colour.a == 255; });
}

namespace {

/// How often a ring runs round a point: against the clock counts 1, with the clock -1.
int Turns(const Ring& ring, Point p) {
  int turns = 0;
  for (std::size_t i = 0, j = ring.size() - 1; i < ring.size(); j = i++) {
    const Point a = ring[j], b = ring[i];
    if ((a.y > p.y) == (b.y > p.y)) continue;
    if (p.x < b.x + (a.x - b.x) * (p.y - b.y) / (a.y - b.y)) turns += b.y > p.y ? 1 : -1;
  }
  return turns;
}

}  // namespace

float AreaOf(const Ring& ring) {
  float area = 0;
  for (std::size_t i = 0, j = ring.size() - 1; i < ring.size(); j = i++) area += Cross(ring[j], ring[i]) / 2;
  return area;
}

void Tidy(Shape& shape) {
  std::vector<Ring*> wrong;
  for (Ring& ring : shape) {
    const bool hole = std::ranges::any_of(shape, [&](const Ring& outer) {
      return &outer != &ring && std::ranges::all_of(ring, [&](Point p) { return Turns(outer, p) != 0; });
    });
    if ((AreaOf(ring) < 0) != hole) wrong.push_back(&ring);
  }
  for (Ring* ring : wrong) std::ranges::reverse(*ring);
}

Shape Moved(Shape shape, const Matrix& way) {
  for (Ring& ring : shape) {
    for (Point& p : ring) p = way * p;
  }
  return shape;
}

bool Holds(const Shape& shape, Point p) {
  int turns = 0;
  for (const Ring& ring : shape) turns += Turns(ring, p);
  return turns != 0;
}

Box BoundsOf(const Shape& shape) {
  Box box{1e9f, 1e9f, -1e9f, -1e9f};
  for (const Ring& ring : shape) {
    for (const Point p : ring) {
      box = {std::min(box.left, p.x), std::min(box.bottom, p.y), std::max(box.right, p.x), std::max(box.top, p.y)};
    }
  }
  return box;
}

}  // namespace engine
