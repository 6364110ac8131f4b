#pragma once

#include "engine/enum.h"

namespace game {

/// What the game is doing as a whole. A JOINT leads to another field, a TRANS to another stage: INTRO out of the first
/// one, AREA through a door. A RECALL brings the player back after his death. The LOBBY is the ash nest. An ENDING: he
/// pulls the last sword, slays the void's (KILL), or carries it out of there (BREAK).
ENUM_LIST(FlowState, INITIALIZE, FIELD_IN, WAIT_FIELD, FIELD_JOINT, TRANS_INTRO, TRANS_AREA, WARP, PLAYER_DEAD,
          RESPAWN_SELECT, DEAD_RECALL_TO_LOBBY, DEAD_RECALL_TO_START_POINT, DEAD_RECALL_FIELD_IN,
          FIRST_TIME_OPENING_WAIT, FIRST_TIME_INTRO_IN, FIRST_TIME_LOBBY_IN, ENDING_LAST_PULL_SWORD,
          ENDING_BREAK_VOID_SWORD, ENDING_KILL_VOID_SWORD)

}  // namespace game
