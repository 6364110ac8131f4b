#pragma once

#include "node.h"

namespace engine {

class Picture;

/// A picture that is stretched to any size in nine fields: its corners stay as they are.
class Frame : public Node {
 public:
  /// `border` is how far the corners reach inwards.
  Frame(Node& parent, const engine::Picture* picture, float border, Point size, Point place = {});

  Point Size() const { return size_; }
  void Size(Point size) { size_ = size; }

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;

 private:
  const engine::Picture* picture_;
  float border_;
  Point size_;
};

/// One colour over all that can be seen.
class Sheet : public Node {
 public:
  using Node::Node;

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;
};

}  // namespace engine
