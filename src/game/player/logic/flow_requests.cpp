#include "flow_requests.h"

#include <algorithm>

namespace game::player {

void StageChange::Set(Stage stageName, int targetX, int targetY, int jointHeight, int jointCameraShiftX,
                      int jointCameraShiftY) {
  *this = {true, stageName, targetX, targetY, std::max(jointHeight, 2), jointCameraShiftX, jointCameraShiftY};
}

}  // namespace game::player
