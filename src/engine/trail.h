#pragma once

#include <vector>

#include "component.h"
#include "node.h"

namespace engine {

/// A ribbon behind something that moves: it grows from the place where its node is and thins out to its end.
class Trail : public Node, public Component {
 public:
  Trail(Node& parent, float width, float seconds, Point place = {}, float depth = 0);

  void Clear();  ///< so that it does not show a jump

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;

 private:
  struct Mark {
    Point place;
    float age;
  };

  void OnFrame(float seconds) override;

  float width_;
  float seconds_;
  std::vector<Mark> marks_;  // the newest last
};

}  // namespace engine
