#include "geometry.h"

namespace engine {

Point Matrix::Inverse(Point p) const {
  const Point way = p - place;
  return {Cross(way, y) / Area(), Cross(x, way) / Area()};
}

Box Matrix::operator*(const Box& box) const {
  const Point middle = *this * box.Middle();
  const Point half = box.Size() * 0.5f;
  const Point reach{std::abs(x.x * half.x) + std::abs(y.x * half.y), std::abs(x.y * half.x) + std::abs(y.y * half.y)};
  return {middle.x - reach.x, middle.y - reach.y, middle.x + reach.x, middle.y + reach.y};
}

}  // namespace engine
