#include "last_pull_sword.h"

#include <algorithm>
#include <utility>

#include "game/names/enemy.h"
#include "respawn_table.h"
#include "stage_settings.h"

namespace game::stage {

void LastPullSword::FollowStage(const StageLogic& logic) {
  const bool isHere = logic.Settings.Loaded.Now == Stage::BOTTOM_02;
  Location = isHere ? ObjectLocation{22, 34, 13} : ObjectLocation{};
  active_ = isHere && std::ranges::any_of(logic.RespawnTable.Rows, [](const RespawnRow& row) {
              return row.OriginalEnemyName == Enemy::BOSS_SHELL_FLAME && row.State() == KillState::KILL;
            });
}

bool LastPullSword::Activate() { return !std::exchange(active_, true); }

}  // namespace game::stage
