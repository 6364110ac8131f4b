#include "last_pull_sword.h"

#include <algorithm>

#include "game/names/enemy.h"
#include "game/names/stage.h"
#include "respawn_table.h"
#include "stage_settings.h"

namespace game::stage {

void LastPullSword::FollowStage(const StageLogic& logic) {
  const bool isHere = logic.Settings.Loaded.Now == Stage::BOTTOM_02;
  Location = isHere ? ObjectLocation::Find(logic.Ground, 22, 34) : ObjectLocation{};  // where its keeper drops it
  // This keeper is never `LOCKED`: his record switches FALLS_ONCE off.
  isActive_ = isHere && std::ranges::any_of(logic.RespawnTable.Rows, [](const RespawnRow& row) {
                return row.OriginalEnemyName == Enemy::BOSS_SHELL_FLAME && row.State() == KillState::KILL;
              });
}

}  // namespace game::stage
