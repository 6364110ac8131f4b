#pragma once

#include <string_view>

#include "game/paper/effect.h"
#include "game/stage/logic/object_location.h"

namespace game::stage::view {

/// A thing of the stage as it is seen.
class Thing : public paper::Effect {
 public:
  Thing(engine::Node& world, std::string_view name, float depth) : Effect(world, name, {}, depth) {}

  /// Shows the thing on that cell, or hides it when there is none.
  void Stand(const ObjectLocation& location, std::string_view state = "VISUALIZE", float speed = 1) {
    if (!location.Exists()) return Stop();
    Place({location.ViewX(), location.ViewY()});
    Play(state, speed);
  }
};

}  // namespace game::stage::view
