#pragma once

#include <vector>

#include "engine/component.h"
#include "engine/node.h"
#include "game/forward.h"

namespace game::stage::view {

/// The water of the stage, with waves on its surface.
class Water : public engine::Node, public engine::Component {
 public:
  explicit Water(engine::Node& ground);

  void Load(const StageLogic& logic);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  /// Cells of water side by side.
  struct Pool {
    float Left = 0;
    float Right = 0;
    float Line = 0;  // the height of the surface
  };

  void OnFrame(float seconds) override { time_ += seconds; }

  std::vector<Pool> pools_;
  float time_ = 0;
};

}  // namespace game::stage::view
