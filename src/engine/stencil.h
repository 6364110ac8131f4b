#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "shape.h"

namespace engine {

/// A cut that knows no colours: its corners name inks, which are told when it is drawn. One cut serves all who wear
/// the same piece, whatever their colours and the light.
class Stencil {
 public:
  struct Corner {
    Point place;
    std::uint8_t ink;
    std::uint8_t alpha;
  };

  void Add(const Shape& shape, int ink, float soft);
  /// For an ink that lets things shine through: its triangles do not overlap, which would show as hairlines.
  void AddSheer(const Shape& shape, int ink, float soft);
  /// Lit edge, body and shade, as `engine::Cut` parts them, take this ink and the next two.
  void Add(const Shape& shape, int ink, const std::array<Shape, 2>& outlines, float soft);
  void AddGlow(Point middle, float radius, int ink, float strength, int corners);

  bool Empty() const { return corners_.empty(); }
  const std::vector<Corner>& Corners() const { return corners_; }

 private:
  void Take(const Mesh& cut);

  std::vector<Corner> corners_;
};

}  // namespace engine
