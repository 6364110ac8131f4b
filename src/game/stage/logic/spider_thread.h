#pragma once

#include "engine/count_timer.h"
#include "engine/event.h"
#include "game/forward.h"

namespace game::stage {

/// The spider's thread that leads out of the void: twelve steps, up or down.
class SpiderThread {
 public:
  static constexpr float kStepTime = 1.21f;

  engine::Event<bool> OnStep;  ///< up, or down
  engine::Event<> OnLand;      ///< he stands on the ground again

  explicit SpiderThread(LogicRoot& logic) : logic_(logic) {}

  void FollowStage();
  void RiseToRope();
  void DownToRope();

  int Steps() const { return steps_; }  ///< above the ground
  bool OnRope() const { return steps_ > 0; }
  bool IsOut() const;  ///< he has reached its end
  bool IsRopeAction() const { return step_.Enabled(); }

 private:
  void Step(bool up);

  LogicRoot& logic_;
  int steps_ = 0;
  engine::CountTimer step_;
};

}  // namespace game::stage
