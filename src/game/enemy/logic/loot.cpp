#include "loot.h"

#include "game/enemy/enemy_manager.h"
#include "game/stage/logic/logic_root.h"

namespace game::enemy {

using stage::Drop;

namespace {

Drop DropOf(const LogicRoot& enemy, const Loot& loot) {
  return {.X = enemy.Grid.X() + loot.RelativeX,
          .Y = enemy.Grid.Y(),
          .StartX = enemy.Grid.X(),
          .Delay = loot.Delay,
          .FlyTimeLength = loot.FlyTimeLength,
          .StartShiftViewX = loot.StartShiftViewX,
          .EndShiftViewX = stage::Jitter(),
          .RollToClockwise = true,
          .PermitCatch = {.Player = true, .Skillet = true},
          .ItemData = enemy.Manager.Stage.NewItem(loot.ItemName, loot.CountSoot, loot.RespawnID, loot.IntEnchants)};
}

}  // namespace

bool DropLoot(const LogicRoot& enemy, const Loot& loot) {
  return enemy.Manager.Stage.PutDropItem(DropOf(enemy, loot), enemy.Grid.FieldIndex());
}

void LeaveLoot(const LogicRoot& enemy, const Loot& loot) {
  enemy.Manager.Stage.LeaveDropItem(DropOf(enemy, loot), enemy.Grid.FieldIndex());
}

Drop PulledArrow(const LogicRoot& enemy, const ItemData& arrow, int relativeX, float flyTimeLength) {
  return {.X = enemy.Grid.X() + relativeX,
          .Y = enemy.Grid.Y(),
          .StartX = enemy.Grid.X(),
          .FlyTimeLength = flyTimeLength,
          .EndShiftViewX = stage::Jitter(),
          .PermitCatch = {.Player = true},
          .IsHis = arrow.IsEquipment(),
          .ItemData = arrow};
}

}  // namespace game::enemy
