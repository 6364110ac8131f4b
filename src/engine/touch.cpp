#include "touch.h"

#include <cmath>

namespace engine {

TouchArea::TouchArea(Node& parent, Point size, Point place) : Node(parent, place), size_(size) {}

bool TouchArea::Holds(Point place) const {
  const Point own = WorldMatrix().Inverse(place);
  return std::abs(own.x) <= size_.x / 2 && std::abs(own.y) <= size_.y / 2;
}

}  // namespace engine
