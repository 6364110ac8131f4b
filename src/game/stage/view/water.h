#pragma once

#include <vector>

#include "engine/component.h"
#include "engine/node.h"
#include "game/forward.h"

namespace game::stage::view {

/// The water of the stage: clear above, so that one sees what swims there, with a wave along its edge.
class Water : public engine::Node, public engine::Component {
 public:
  explicit Water(engine::Node& ground);

  void Load(const StageLogic& logic);

 protected:
  void Draw(engine::Canvas& canvas, const engine::Matrix& place, engine::Colour tint) const override;

 private:
  /// Cells side by side.
  struct Pool {
    float Left = 0;
    float Right = 0;
    float Line = 0;
  };

  void OnFrame(float seconds) override { time_ += seconds; }

  std::vector<Pool> pools_;
  float time_ = 0;
};

}  // namespace game::stage::view
