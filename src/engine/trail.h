#pragma once

#include <vector>

#include "component.h"
#include "node.h"
#include "shape.h"

namespace engine {

/// A ribbon behind something that moves: it begins at its node and thins out to the place where that was `seconds` ago.
///
/// It grows while it is switched on. Switched off, it stays as it is.
class Trail : public Node, public Component {
 public:
  Trail(Node& parent, float width, float seconds, float depth)
      : Node(parent, {}, depth), width_(width), seconds_(seconds) {}

  void Clear() { marks_.clear(); }  ///< after its node was put elsewhere, which it would show as a movement

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;
  void OnFrame(float seconds) override;

 private:
  struct Mark {
    Point place;  // in the world
    float age;
  };

  float width_;
  float seconds_;
  std::vector<Mark> marks_;  // the newest last
  mutable Mesh ribbon_;
};

}  // namespace engine
