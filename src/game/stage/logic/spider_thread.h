#pragma once

#include "engine/count_timer.h"
#include "game/forward.h"

namespace game::stage {

/// The spider's thread on which the player climbs out of the void, step by step.
class SpiderThread {
 public:
  static constexpr int kX = 60, kY = 11;     // the cell where it hangs
  static constexpr float kStepTime = 1.21f;  // seconds

  engine::Event<bool> OnStep;  ///< true: up; false: down
  engine::Event<> OnLand;      ///< the player stands on the ground again

  explicit SpiderThread(StageLogic& logic) : logic_(logic) {}

  void FollowStage();
  void ClimbUp();
  void ClimbDown();

  int Steps() const { return steps_; }  ///< above the ground
  bool OnRope() const { return steps_ > 0; }
  bool IsOut() const { return steps_ == 12; }  ///< the last step leads out of the void
  bool IsClimbing() const { return step_.Enabled(); }

 private:
  void Step(bool up);

  StageLogic& logic_;
  int steps_ = 0;
  engine::CountTimer step_;
};

}  // namespace game::stage
