#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::stage {

/// The spider's thread that leads out of the void: twelve steps, up or down.
class SpiderThread {
 public:
  static constexpr float kStepTime = 1.21f;

  engine::Event<bool> OnStep;  ///< up, or down
  engine::Event<> OnLand;      ///< he stands on the ground again

  explicit SpiderThread(StageLogic& logic) : logic_(logic) {}

  void FollowStage();
  void ClimbUp();
  void ClimbDown();

  int Steps() const { return steps_; }  ///< above the ground
  bool OnRope() const { return steps_ > 0; }
  bool IsOut() const;  ///< he has reached its end
  bool IsClimbing() const { return step_.Enabled(); }

 private:
  void Step(bool up);

  StageLogic& logic_;
  int steps_ = 0;
  engine::CountTimer step_;
};

}  // namespace game::stage
