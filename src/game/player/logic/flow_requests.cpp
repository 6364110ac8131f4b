#include "flow_requests.h"

#include <algorithm>

#include "engine/log.h"

namespace game::player {

void FieldChange::Set(int jointX, int jointY, bool isForward, bool isBackward, bool isPassive) {
  IsForward = isForward;
  IsBackward = isBackward;
  IsPassive = isPassive;
  if (!IsActive()) {
    engine::LogError("DeactiveMembers");
    return;
  }
  JointX = jointX;
  JointY = jointY;
}

void StageChange::Set(Stage stageName, int targetX, int targetY, int jointHeight, int jointCameraShiftX,
                      int jointCameraShiftY) {
  *this = {true, stageName, targetX, targetY, std::max(jointHeight, 2), jointCameraShiftX, jointCameraShiftY};
}

void StageChange::End() {
  IsActive = false;
  StageName = Stage::NONE;
  TargetX = TargetY = -1;
}

void FlowRequests::Reset() {
  Field.End();
  Stage.End();
  Retry.Reset();
  Ending.Reset();
}

}  // namespace game::player
