#pragma once

#include "sequence.h"

/// The states of the game's flow, each as a script.
namespace Facilitator {

engine::Script S01_Initialize(Sequence& flow);
engine::Script S02_FieldIn(Sequence& flow);
engine::Script S04_WaitField(Sequence& flow);
engine::Script S05_FirstTimeAshIn(Sequence& flow);
engine::Script S06_FieldJoint(Sequence& flow);
engine::Script S07_TransitionStage(Sequence& flow);
engine::Script S08_Warp(Sequence& flow);
engine::Script S09_PlayerDead(Sequence& flow);
engine::Script S10_RespawnSelect(Sequence& flow);
engine::Script S11_DeadRecall_ToLobby(Sequence& flow);
engine::Script S12_DeadRecall_ToStartPoint(Sequence& flow);
engine::Script S13_DeadRecall_FieldIn(Sequence& flow);
engine::Script S14_FirstTimeIntroIn(Sequence& flow);
engine::Script S15_FirstTimeLobbyIn(Sequence& flow);
engine::Script S16_FirstTimeOpeningWait(Sequence& flow);
engine::Script S17_EndingLastPullSword(Sequence& flow);
engine::Script S18_EndingLastBreakSword(Sequence& flow);
engine::Script S19_EndingLastKillVoidSword(Sequence& flow);

}  // namespace Facilitator
