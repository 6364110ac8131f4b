#pragma once

#include "node.h"

namespace engine {

class Picture;

/// Shows a picture, or nothing when it has none.
class Sprite : public Node {
 public:
  explicit Sprite(Node& parent, const engine::Picture* picture = nullptr, Point place = {}, float depth = 0)
      : Node(parent, place, depth), picture_(picture) {}

  const engine::Picture* Picture() const { return picture_; }
  void Picture(const engine::Picture* picture) { picture_ = picture; }

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;

 private:
  const engine::Picture* picture_;
};

}  // namespace engine
