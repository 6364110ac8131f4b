// How items come onto the stage, and how the one to take is found.

#include <algorithm>
#include <cstdlib>

#include "chest.h"
#include "drop_item.h"
#include "engine/log.h"
#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "ground.h"

namespace game::stage {

int StageLogic::SafeX(int x, int fieldIndex) const {
  const int min = Ground.MinXOf(fieldIndex);
  const int max = Ground.MaxXOf(fieldIndex);
  engine::LogInformation("DropSafeX: Min ", min, " ~ ", max, "Max");
  return std::clamp(x, min, max);
}

ItemData StageLogic::NewItem(ItemName itemName, int soot, int respawnID, const GiftList& gifts,
                             const RespawnIDs& eatenRespawnIDs) const {
  ItemData item;
  item.Load(itemName, Data.ItemOf(itemName).HP_MAX, 0, soot, respawnID, eatenRespawnIDs, gifts, Data);
  return item;
}

bool StageLogic::PutDropItem(Drop drop, int fieldIndex) {
  drop.X = SafeX(drop.X, fieldIndex);
  return DropItems.Drop(drop);
}

void StageLogic::LeaveDropItem(Drop drop, int fieldIndex) {
  drop.X = SafeX(drop.X, fieldIndex);
  DropItems.Leave(drop);
}

/// It counts as new there: a trap that was dug out is set up again, unless the player catches it, and what he had
/// thrown out is no longer rubbish.
void StageLogic::KickUpDropItem(int itemIndex, int endX, int endY, int endFieldIndex, float flyingTime) {
  stage::DropItem& item = DropItems[itemIndex];
  const Drop drop = {.X = endX,
                     .Y = endY,
                     .StartX = item.Location.X,
                     .StartY = item.Location.Y,
                     .FlyTime = flyingTime,
                     .EndShiftViewX = Jitter(),
                     .PermitCatch = {.Player = true, .Skillet = true},
                     .IsHis = item.IsHis,
                     .Stays = item.Stays,
                     .ItemData = item.ItemData};
  item.Remove();
  LeaveDropItem(drop, endFieldIndex);
}

bool StageLogic::TakeFromChest(int slot, int x, int y, int fieldIndex) {
  const bool dropped = PutDropItem({.X = x,
                                    .Y = y,
                                    .FlyTime = 0.41f,
                                    .StartShiftViewX = 16,  // where the chest is seen
                                    .PermitCatch = {.Player = true},
                                    .IsHis = true,
                                    .ItemData = Things.Chest.ItemData[static_cast<std::size_t>(slot)]},
                                   fieldIndex);
  if (dropped) Things.Chest.Take(slot);
  return dropped;
}

/// First what never rots, then what rots soonest. What the player threw out comes last: he made room for another item.
int StageLogic::FindDropItem(int x, int y, int columns, int rows) const {
  const auto order = [](const stage::DropItem& item) { return std::pair(item.IsThrownOut, item.TimeLeft()); };
  int found = -1;
  for (const stage::DropItem& item : DropItems) {
    const ObjectLocation& at = item.Location;
    if (!item.CanBeTaken() || std::abs(at.X - x) > columns || std::abs(at.Y - y) > rows) continue;
    if (found < 0 || order(item) <= order(DropItems[found])) found = item.Index();
  }
  return found;
}

}  // namespace game::stage
