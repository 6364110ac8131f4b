#include "flow_root.h"

#include "engine/log.h"
#include "game/core/game_root.h"
#include "game/names/flow_state.h"
#include "sequences.h"

namespace game::flow {

using enum FlowState;

FlowRoot::FlowRoot(GameRoot& root)
    : save_(root.Shared.SaveData),
      sequences_{{{root, INITIALIZE, RunInitialize},  // the order shifts a start by one frame: see `FlowRoot`
                  {root, FIELD_IN, RunFieldIn},
                  {root, WAIT_FIELD, RunWaitField},
                  {root, TRANS_INTRO, RunFirstTimeAshIn},
                  {root, FIELD_JOINT, RunFieldJoint},
                  {root, TRANS_AREA, RunStageChange},
                  {root, WARP, RunWarp},
                  {root, PLAYER_DEAD, RunDeath},
                  {root, RESPAWN_SELECT, RunRespawnSelect},
                  {root, DEAD_RECALL_TO_LOBBY, RunRecallToLobby},
                  {root, DEAD_RECALL_TO_START_POINT, RunRecallToStartPoint},
                  {root, DEAD_RECALL_FIELD_IN, RunRecallFieldIn},
                  {root, FIRST_TIME_INTRO_IN, RunFirstTimeIntroIn},
                  {root, FIRST_TIME_LOBBY_IN, RunFirstTimeLobbyIn},
                  {root, FIRST_TIME_OPENING_WAIT, RunFirstTimeOpeningWait},
                  {root, ENDING_LAST_PULL_SWORD, RunSwordEnding},
                  {root, ENDING_BREAK_VOID_SWORD, RunThreadEnding},
                  {root, ENDING_KILL_VOID_SWORD, RunMaskEnding}}} {
  Enable();
}

void FlowRoot::GoTo(game::FlowState next) {
  if (next == current_) return engine::LogWarning("EqualEnum : ", next);
  if (hasChanged_) return engine::LogWarning("DoneUpdate!");
  current_ = next;
  hasChanged_ = true;
}

void FlowRoot::OnFrame(float seconds) {
  for (Sequence& sequence : sequences_) sequence.Run(seconds);
  hasChanged_ = false;
  save_.SaveIfRequested();  // no change is half done now
}

}  // namespace game::flow
