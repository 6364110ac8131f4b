#include "spider_thread.h"

#include "engine/log.h"
#include "game/actor_root.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/grid.h"
#include "game/player/logic/player_parts.h"
#include "stage_logic.h"

namespace game::stage {

void SpiderThread::FollowStage() {
  steps_ = 0;
  step_.Stop();
}

void SpiderThread::ClimbUp() {
  if (IsOut()) return;
  engine::LogInformation("RiseToRopeA");  // a tap, also one that comes too early
  auto& player = logic_.Actors.Player;
  if (IsClimbing() || player.Grid.IsDashing()) return;   // a step is about to lead him away from it
  if (!OnRope()) engine::LogInformation("RiseToRopeC");  // he leaves the ground
  ++steps_;
  Step(true);
  if (!IsOut()) return;
  player.Grid.Freeze.Start();  // the ending follows
  player.FlowRequests.Ending.ClimbThread = true;
}

void SpiderThread::ClimbDown() {
  if (IsOut() || IsClimbing() || !OnRope()) return;
  if (--steps_ == 0) return OnLand();
  Step(false);
}

void SpiderThread::Step(bool up) {
  step_.Start(kStepTime);
  OnStep(up);
}

}  // namespace game::stage
