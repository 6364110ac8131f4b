#include "last_pull_sword.h"

#include "game/names/stage.h"

#include <utility>

namespace game::stage {

void LastPullSword::FollowStage(Stage stage) {
  active_ = false;
  Location = stage == Stage::BOTTOM_02 ? ObjectLocation{22, 34, 13} : ObjectLocation{};
}

bool LastPullSword::Activate() { return !std::exchange(active_, true); }

}  // namespace game::stage
