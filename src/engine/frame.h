#pragma once

#include "node.h"
#include "shape.h"

namespace engine {

/// A panel of any size. Two of its corners are cut off, and light falls on its upper left edges.
class Frame : public Node {
 public:
  struct Look {
    Colour Face;
    float Cut = 0;   ///< how much the upper right and the lower left corner lose
    float Line = 0;  ///< the width of the light on its edges, which needs cut corners
    Colour Light{247, 235, 218, 191};
  };

  Frame(Node& parent, const Look& look, Point size, Point place = {}) : Node(parent, place), look_(look), size_(size) {}

  Point Size() const { return size_; }
  void Size(Point size);
  const Look& Style() const { return look_; }
  void Style(const Look& look);

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;

 private:
  void Cut(float soft) const;

  Look look_;
  Point size_;
  mutable Mesh mesh_;  // cut for pixels of this size
  mutable float pixel_ = 0;
};

/// One colour over all that can be seen.
class Sheet : public Node {
 public:
  explicit Sheet(Node& parent, float depth = 0) : Node(parent, {}, depth) {}

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;
};

}  // namespace engine
