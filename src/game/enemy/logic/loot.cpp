#include "loot.h"

#include "game/enemy/enemy_list.h"
#include "game/stage/logic/drop.h"
#include "game/stage/logic/stage_logic.h"
#include "grid.h"

namespace game::enemy {

using stage::Drop;

namespace {

Drop DropOf(const EnemyLogic& enemy, const Loot& loot) {
  return {.X = enemy.Grid.X() + loot.RelativeX,
          .Y = enemy.Grid.Y(),
          .StartX = enemy.Grid.X(),
          .Delay = loot.Delay,
          .FlyTime = loot.FlyTime,
          .StartShiftViewX = loot.StartShiftViewX,
          .EndShiftViewX = stage::Jitter(),
          .RollToClockwise = true,
          .PermitCatch = {.Player = true, .Skillet = true},
          .ItemData = enemy.Enemies.Stage.NewItem(loot.ItemName, loot.Soot, loot.RespawnID, loot.Gifts)};
}

}  // namespace

bool DropLoot(const EnemyLogic& enemy, const Loot& loot) {
  return enemy.Enemies.Stage.PutDropItem(DropOf(enemy, loot), enemy.Grid.FieldIndex());
}

void LeaveLoot(const EnemyLogic& enemy, const Loot& loot) {
  enemy.Enemies.Stage.LeaveDropItem(DropOf(enemy, loot), enemy.Grid.FieldIndex());
}

Drop PulledArrow(const EnemyLogic& enemy, const ItemData& arrow, int relativeX, float flyTime) {
  return {.X = enemy.Grid.X() + relativeX,
          .Y = enemy.Grid.Y(),
          .StartX = enemy.Grid.X(),
          .FlyTime = flyTime,
          .EndShiftViewX = stage::Jitter(),
          .PermitCatch = {.Player = true},  // unlike loot, it is not caught by the skillet
          .ItemData = arrow};
}

}  // namespace game::enemy
