// The player plays, until another state of the flow has to begin.

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/names/flow_state.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "game/player/logic/player_parts.h"
#include "game/player/logic/travel.h"
#include "sequences.h"

namespace game::flow {

namespace {

using enum FlowState;

constexpr float kDeathCheckTime = 0.5f;  // seconds between looks whether the player is dead: the blow is seen first

/// A door to the loaded stage is a fault of the data: the request ends, so that the player can go on.
FlowState ToStage(Sequence& flow) {
  const Stage from = flow.StageNow();
  auto& request = flow.Player.FlowRequests.Stage;
  if (request.StageName == from) {
    engine::LogError("<!>TransitionError!! ", from, "=>", from);
    request.End();
    return WAIT_FIELD;
  }
  return from == Stage::INTRODUCTION ? TRANS_INTRO : TRANS_AREA;
}

/// The state that the player has requested; `WAIT_FIELD` when there is none.
FlowState ToNext(Sequence& flow) {
  const auto& requests = flow.Player.FlowRequests;
  if (flow.Player.HP.Current() <= 0) return WAIT_FIELD;  // his death comes first
  if (requests.Ending.LastPullSword) return ENDING_LAST_PULL_SWORD;
  if (requests.Ending.ClimbThread) return ENDING_BREAK_VOID_SWORD;
  if (requests.Ending.KillVoidSword) return ENDING_KILL_VOID_SWORD;
  if (requests.Field.IsActive()) return FIELD_JOINT;
  if (requests.Stage.IsActive) {
    if (const FlowState next = ToStage(flow); next != WAIT_FIELD) return next;
  }
  return flow.Player.Warp.IsWarping ? WARP : WAIT_FIELD;
}

}  // namespace

engine::Script RunWaitField(Sequence& flow) {
  float sinceCheck = 0;
  co_await flow.NextStep();
  for (;;) {
    FlowState next = ToNext(flow);
    if (next != WAIT_FIELD) player::BreakOff(flow.Player);  // he sets out
    sinceCheck += flow.Seconds();
    if (sinceCheck >= kDeathCheckTime) {
      sinceCheck = 0;
      if (flow.Player.HP.Current() <= 0) next = PLAYER_DEAD;
    }
    if (next != WAIT_FIELD) {
      if (flow.World.TimeSpeed.IsActive()) flow.World.TimeSpeed.EndAll();  // only play is ever slowed down
      flow.GoTo(next);
      co_await flow.Pause(2);  // the script goes on from here when its state is back
    }
    co_await flow.NextStep();
  }
}

}  // namespace game::flow
