// The play itself, from which every other state begins.

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/names/flow_state.h"
#include "game/player/logic/flow_requests.h"
#include "game/player/logic/hp.h"
#include "sequences.h"

namespace game::flow {

namespace {

using enum FlowState;

constexpr float kCheckTime = 0.5f;  // how often the game looks whether he lives

/// Where a stage transport leads. One to the loaded stage would block every action for ever: it ends.
FlowState ToStage(Sequence& flow) {
  const Stage from = flow.StageNow();
  auto& transport = flow.Player.FlowRequests.Stage;
  if (transport.StageName == from) {
    engine::LogError("<!>TransitionError!! ", from, "=>", from);
    transport.End();
    return WAIT_FIELD;
  }
  return from == Stage::INTRODUCTION ? TRANS_INTRO : TRANS_AREA;
}

/// What the player has reached or asked for; `WAIT_FIELD` when the play goes on.
FlowState ToNext(Sequence& flow) {
  const auto& transport = flow.Player.FlowRequests;
  if (flow.Player.HP.Current() <= 0) return WAIT_FIELD;
  if (transport.Ending.LastPullSword) return ENDING_LAST_PULL_SWORD;
  if (transport.Ending.BreakVoidSword) return ENDING_BREAK_VOID_SWORD;
  if (transport.Ending.KillVoidSword) return ENDING_KILL_VOID_SWORD;
  if (transport.Field.IsActive()) return FIELD_JOINT;
  if (transport.Stage.IsActive) {
    if (const FlowState next = ToStage(flow); next != WAIT_FIELD) return next;
  }
  return flow.Player.Warp.IsWarping ? WARP : WAIT_FIELD;
}

}  // namespace

engine::Script RunWaitField(Sequence& flow) {
  float sinceCheck = 0;
  co_await flow.NextStep();
  for (;;) {
    FlowState next = WAIT_FIELD;
    sinceCheck += flow.Seconds();
    if (sinceCheck >= kCheckTime) {
      sinceCheck = 0;
      if (flow.Player.HP.Current() <= 0) next = PLAYER_DEAD;
    }
    if (next == WAIT_FIELD) next = ToNext(flow);
    if (next != WAIT_FIELD) {
      if (flow.World.TimeSpeed.IsActive()) flow.World.TimeSpeed.EndAll();  // it slows the play, not what follows
      flow.GoTo(next);
      co_await flow.NextStep(2);  // it is the player's turn again, and after two frames that of the checks
    }
    co_await flow.NextStep();
  }
}

}  // namespace game::flow
