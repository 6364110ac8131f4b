#include "last_pull_sword.h"

#include "game/core/names.h"

#include <utility>

namespace GameSystem::World2D::Stage::Logic::StageObject::LastPullSword {

void LastPullSword::FollowStage(ENUM::Stage stage) {
  active_ = false;
  Location = stage == ENUM::Stage::BOTTOM_02 ? ObjectLocation{22, 34, 13} : ObjectLocation{};
}

bool LastPullSword::Activate() { return !std::exchange(active_, true); }

}  // namespace GameSystem::World2D::Stage::Logic::StageObject::LastPullSword
