#pragma once

#include <cmath>

namespace engine {

/// A place or a way. y grows upwards, and angles are degrees against the clock.
struct Point {
  float x = 0, y = 0;

  bool operator==(const Point&) const = default;
};

constexpr Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
constexpr Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
constexpr Point operator*(Point a, float times) { return {a.x * times, a.y * times}; }
constexpr float Dot(Point a, Point b) { return a.x * b.x + a.y * b.y; }
constexpr float Cross(Point a, Point b) { return a.x * b.y - a.y * b.x; }
inline float Length(Point a) { return std::sqrt(Dot(a, a)); }

constexpr float kRadians = 0.017453293f;  ///< in a degree
inline Point Direction(float degrees) { return {std::cos(degrees * kRadians), std::sin(degrees * kRadians)}; }
inline float AngleOf(Point way) { return std::atan2(way.y, way.x) / kRadians; }

struct Box {
  float left = 0, bottom = 0, right = 0, top = 0;

  bool operator==(const Box&) const = default;
  static Box Around(Point middle, Point size) {
    return {middle.x - size.x / 2, middle.y - size.y / 2, middle.x + size.x / 2, middle.y + size.y / 2};
  }
  constexpr Point Size() const { return {right - left, top - bottom}; }
  constexpr Point Middle() const { return {(left + right) / 2, (bottom + top) / 2}; }
  constexpr bool Holds(Point p) const { return p.x >= left && p.x <= right && p.y >= bottom && p.y <= top; }
  constexpr bool Meets(const Box& b) const {
    return b.left <= right && b.right >= left && b.bottom <= top && b.top >= bottom;
  }
};

/// How a thing lies in what carries it: placed, turned, sized.
struct Matrix {
  Point x{1, 0}, y{0, 1};  // where the axes go
  Point place;

  static Matrix At(Point place, float degrees = 0, Point scale = {1, 1}) {
    const Point way = degrees == 0 ? Point{1, 0} : Direction(degrees);
    return {way * scale.x, Point{-way.y, way.x} * scale.y, place};
  }
  constexpr Point Turn(Point way) const { return x * way.x + y * way.y; }
  constexpr Point operator*(Point p) const { return Turn(p) + place; }
  constexpr Matrix operator*(const Matrix& inner) const { return {Turn(inner.x), Turn(inner.y), *this * inner.place}; }
  constexpr float Area() const { return Cross(x, y); }  ///< below 0 when it mirrors
  Point Inverse(Point p) const;                         ///< the place that comes to lie at p
  Box operator*(const Box& box) const;                  ///< the box around a turned one
};

}  // namespace engine
