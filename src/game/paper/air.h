#pragma once

#include <string_view>

#include "engine/node.h"

namespace paper {

struct Land;

/// Flakes of ash, pollen or sparks that drift before everything. They fill the picture wherever it looks.
class Air : public engine::Node {
 public:
  explicit Air(engine::Node& parent, float depth = 0) : Node(parent, {}, depth) {}

  void Enter(std::string_view land);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  const Land* land_ = nullptr;
};

/// Rain behind all that stands in the world.
class Rain : public engine::Node {
 public:
  explicit Rain(engine::Node& parent, float depth = 0) : Node(parent, {}, depth) {}

  void Enter(std::string_view land);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  const Land* land_ = nullptr;
};

}  // namespace paper
