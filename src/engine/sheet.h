#pragma once

#include "node.h"

namespace engine {

/// One colour over all that can be seen.
class Sheet : public Node {
 public:
  explicit Sheet(Node& parent) : Node(parent) {}

 protected:
  void Draw(Canvas& canvas, const Matrix& place, Colour tint) const override;
};

}  // namespace engine
