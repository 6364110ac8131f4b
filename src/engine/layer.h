#pragma once

#include <vector>

#include "node.h"

namespace engine {

/// A tree of nodes and the camera that looks at it.
class Layer : public Node {
 public:
  enum class Order { Tree, Depth };
  static constexpr float kWidth = 160;   ///< units that fill the screen's width, unless `HalfHeight` is set
  static constexpr float kNear = -1000;  ///< a depth in front of all others

  explicit Layer(Order order = Order::Tree) : order_(order) {}

  Point Camera() const { return camera_; }  ///< what lies in the middle of the screen
  void Camera(Point place) { camera_ = place; }

  /// Units from the middle of the screen to its upper edge. As long as it is not set, 160 units fill the width.
  float HalfHeight() const;
  void HalfHeight(float units) { halfHeight_ = units; }

  /// Where a place of this tree is seen, in pixels from the lower left of the screen, and back.
  Point ToScreen(Point place) const;
  Point FromScreen(Point pixel) const;

  /// The x nearest to the given one at which something is seen whole; at most `farthest` away from it.
  float NearestSeenX(float x, float halfWidth, float farthest) const;

  void DrawAll(Canvas& canvas);

 private:
  struct Seen {
    const Node* node;
    Matrix place;
    Colour tint;
    float depth;
    int order;
    int mask;  // the number of the innermost mask around it, or -1
  };
  struct MaskAround {
    Matrix place;
    Box inside;
    int outer;  // the number of the next mask around this one, or -1
  };

  void Collect(const Node& node, const Seen& parent);
  void ApplyMasks(Canvas& canvas, int mask) const;

  Order order_;
  Point camera_;
  float halfHeight_ = 0;  // 0 until it is set
  std::vector<Seen> seen_;
  std::vector<MaskAround> masks_;
};

}  // namespace engine
