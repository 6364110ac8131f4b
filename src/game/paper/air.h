#pragma once

#include <string_view>

#include "engine/node.h"

namespace paper {

struct Land;

/// What is in the air of a land. It fills the picture wherever the camera looks.
class Weather : public engine::Node {
 public:
  explicit Weather(engine::Node& parent, float depth = 0) : Node(parent, {}, depth) {}

  void Enter(std::string_view land);

 protected:
  const Land* land_ = nullptr;
};

/// Flakes of ash, pollen or sparks that drift before all that stands in the world.
class Air : public Weather {
  using Weather::Weather;
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
};

/// Rain behind all that stands in the world.
class Rain : public Weather {
  using Weather::Weather;
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;
};

}  // namespace paper
