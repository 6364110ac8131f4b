#include "transport.h"

#include <algorithm>

#include "engine/log.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Transport {

void Field::Set(int jointX, int jointY, bool isForward, bool isBackward, bool isPassive) {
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

void Stage::Set(ENUM::Stage stageName, int targetX, int targetY, int jointHeight, int jointCameraShiftX,
                int jointCameraShiftY) {
  *this = {true, stageName, targetX, targetY, std::max(jointHeight, 2), jointCameraShiftX, jointCameraShiftY};
}

void Stage::End() {
  IsActive = false;
  StageName = ENUM::Stage::NONE;
  TargetX = TargetY = -1;
}

void Transport::Reset() {
  Field.End();
  Stage.End();
  Retry.Reset();
  Ending.Reset();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Transport
