#pragma once

#include "sequence.h"

namespace game::flow {

/// The scripts of the states through which the game flows.

engine::Script RunInitialize(Sequence& flow);
engine::Script RunFieldIn(Sequence& flow);
engine::Script RunWaitField(Sequence& flow);
engine::Script RunFirstTimeAshIn(Sequence& flow);
engine::Script RunFieldJoint(Sequence& flow);
engine::Script RunStageChange(Sequence& flow);
engine::Script RunWarp(Sequence& flow);
engine::Script RunDeath(Sequence& flow);
engine::Script RunRespawnSelect(Sequence& flow);
engine::Script RunRecallToLobby(Sequence& flow);
engine::Script RunRecallToStartPoint(Sequence& flow);
engine::Script RunRecallFieldIn(Sequence& flow);
engine::Script RunFirstTimeIntroIn(Sequence& flow);
engine::Script RunFirstTimeLobbyIn(Sequence& flow);
engine::Script RunFirstTimeOpeningWait(Sequence& flow);
engine::Script RunSwordEnding(Sequence& flow);
engine::Script RunThreadEnding(Sequence& flow);
engine::Script RunMaskEnding(Sequence& flow);

}  // namespace game::flow
