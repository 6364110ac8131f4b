#include "facilitator_manager.h"

#include "engine/log.h"
#include "game/core/component_root.h"
#include "sequences.h"

namespace Facilitator {

using enum ENUM::Schedule;

FacilitatorManager::FacilitatorManager(GameSystem::ComponentRoot& root)
    : save_(root.Singleton.BinarySaveData),
      sequences_{{{root, INITIALIZE, S01_Initialize},
                  {root, FIELD_IN, S02_FieldIn},
                  {root, WAIT_FIELD, S04_WaitField},
                  {root, TRANS_INTRO, S05_FirstTimeAshIn},
                  {root, FIELD_JOINT, S06_FieldJoint},
                  {root, TRANS_AREA, S07_TransitionStage},
                  {root, WARP, S08_Warp},
                  {root, PLAYER_DEAD, S09_PlayerDead},
                  {root, RESPAWN_SELECT, S10_RespawnSelect},
                  {root, DEAD_RECALL_TO_LOBBY, S11_DeadRecall_ToLobby},
                  {root, DEAD_RECALL_TO_START_POINT, S12_DeadRecall_ToStartPoint},
                  {root, DEAD_RECALL_FIELD_IN, S13_DeadRecall_FieldIn},
                  {root, FIRST_TIME_INTRO_IN, S14_FirstTimeIntroIn},
                  {root, FIRST_TIME_LOBBY_IN, S15_FirstTimeLobbyIn},
                  {root, FIRST_TIME_OPENING_WAIT, S16_FirstTimeOpeningWait},
                  {root, ENDING_LAST_PULL_SWORD, S17_EndingLastPullSword},
                  {root, ENDING_BREAK_VOID_SWORD, S18_EndingLastBreakSword},
                  {root, ENDING_KILL_VOID_SWORD, S19_EndingLastKillVoidSword}}} {
  Enable();
}

void FacilitatorManager::SetSchedule(ENUM::Schedule next) {
  if (next == current_) return engine::LogWarning("EqualEnum : ", next);
  if (hasChanged_) return engine::LogWarning("DoneUpdate!");
  current_ = next;
  hasChanged_ = true;
}

void FacilitatorManager::OnFrame(float seconds) {
  for (Sequence& sequence : sequences_) sequence.Run(seconds);
  hasChanged_ = false;
  save_.SaveIfAsked();  // no rule is at work now
}

}  // namespace Facilitator
