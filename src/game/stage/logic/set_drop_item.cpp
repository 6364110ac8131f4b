// How items come onto the stage: where they land, how they fly, who may catch them.

#include <algorithm>

#include "engine/log.h"
#include "engine/number.h"
#include "engine/random.h"
#include "game/core/data_asset_root.h"
#include "game/phantom_object_root.h"
#include "logic_root.h"

namespace GameSystem::World2D::Stage::Logic {

using DropItem::Drop;
using DropItem::Exhibitor;
using DropItem::Jitter;
using ENUM::ItemName;

int LogicRoot::ToSafeX(int x, int fieldIndex) const {
  const int min = Field.ToThisField_MinX(fieldIndex);
  const int max = Field.ToThisField_MaxX(fieldIndex);
  engine::LogInformation("DropSafeX: Min ", min, " ~ ", max, "Max");
  return std::clamp(x, min, max);
}

DropItem::DropItem& LogicRoot::GetDropItem_Index(int itemIndex) {
  if (itemIndex >= 0 && itemIndex < GetDropItem_Length()) return DropItem[itemIndex];
  engine::LogError("OutRangeIndex : ", itemIndex);
  return DropItem[0];
}

void LogicRoot::DropItem_Remove(int itemIndex) {
  if (itemIndex >= 0 && itemIndex < GetDropItem_Length()) DropItem[itemIndex].Remove();
}

/// As good as new.
LogicRoot::ItemData LogicRoot::ToItem(ItemName itemName, int countSoot, int thisRespawnID, const Enchants& intEnchants,
                                      const RespawnIDs& eatedRespawnID) const {
  ItemData item;
  item.Load(itemName, Data.GetPlayer(itemName).HP_MAX, 0, countSoot, thisRespawnID, eatedRespawnID, intEnchants, Data);
  return item;
}

bool LogicRoot::SetDropItem(Drop drop, int fieldIndex) {
  drop.X = ToSafeX(drop.X, fieldIndex);
  return DropItem.Drop(drop);
}

bool LogicRoot::SetDropItem(int startX, const Drop& drop, int fieldIndex) {
  return DropFrom(ToSafeX(startX, fieldIndex), drop, fieldIndex);
}

bool LogicRoot::DropFrom(int startX, Drop drop, int fieldIndex) {
  drop.X = ToSafeX(drop.X, fieldIndex);
  return DropItem.Drop(drop.From(startX, drop.Y));
}

bool LogicRoot::SetDropItem_EnemyToDead(const PhantomObject::Enemy::Logic::LogicRoot& enemy, float flyingTimeLength,
                                        ItemName itemName, int countSoot, int thisRespawnID,
                                        const Enchants& intEnchants) {
  return DropItem.Drop({.X = enemy.Grid.X(),
                        .Y = enemy.Grid.Y(),
                        .FlyTimeLength = flyingTimeLength,
                        .EndShiftViewX = Jitter(),
                        .RollToClockwise = true,
                        .PermitCatch = {.Player = true, .Skillet = true},
                        .Exhibitor = Exhibitor::ENEMY,
                        .ItemData = ToItem(itemName, countSoot, thisRespawnID, intEnchants)});
}

bool LogicRoot::SetDropItem_ExtraHarvest(int startX, int startY, int placeX, int placeY, float startShiftViewX,
                                         int fieldIndex, float flyTimeLength, float placedTimePercent,
                                         ItemName itemName, int countSoot, int thisRespawnID,
                                         const Enchants& intEnchants, const RespawnIDs& eatedRespawnID) {
  return DropItem.Drop(Drop{.X = ToSafeX(placeX, fieldIndex),
                            .Y = placeY,
                            .FlyTimeLength = flyTimeLength,
                            .StartShiftViewX = startShiftViewX,
                            .EndShiftViewX = Jitter(),
                            .RollToClockwise = true,
                            .PlacedTimePercent = placedTimePercent,
                            .PermitCatch = {.Player = true, .Skillet = true},
                            .Exhibitor = Exhibitor::ENEMY,
                            .ItemData = ToItem(itemName, countSoot, thisRespawnID, intEnchants, eatedRespawnID)}
                           .From(startX, startY));
}

bool LogicRoot::SetDropItem_PullPinArrow(int x, int y, int fieldIndex, float flyingTimeLength, int flyStartShift_LogicX,
                                         const ItemData& itemData) {
  return DropFrom(flyStartShift_LogicX,
                  {.X = x,
                   .Y = y,
                   .FlyTimeLength = flyingTimeLength,
                   .EndShiftViewX = Jitter(),
                   .PermitCatch = {.Player = true},
                   .Exhibitor = Exhibitor::ENEMY,
                   .ItemData = itemData},
                  fieldIndex);
}

void LogicRoot::SetDropItem_KickUpItem(int itemIndex, int endX, int endY, int endFieldIndex, float flyingTimeLength) {
  DropItem::DropItem& item = GetDropItem_Index(itemIndex);
  const ObjectLocation from = item.Location;
  const Drop drop = {.X = ToSafeX(endX, endFieldIndex),
                     .Y = endY,
                     .FlyTimeLength = flyingTimeLength,
                     .EndShiftViewX = Jitter(),
                     .PermitCatch = {.Player = true, .Skillet = true},
                     .Exhibitor = Exhibitor::GROUND,
                     .ItemData = item.ItemData};
  item.Remove();
  DropItem.Drop(drop.From(from.X, from.Y));
}

bool LogicRoot::SetDropItem_TrapToItem(int x, int y, int fieldIndex, ItemName itemName) {
  ItemData item = ToItem(itemName, 0, 0, {ENUM::Enchant::TRAP});
  item.SetHP(10, 0);
  return SetDropItem({.X = x,
                      .Y = y,
                      .FlyTimeLength = 0.59f,
                      .RollToClockwise = true,
                      .PermitCatch = {.Player = true},
                      .Exhibitor = Exhibitor::TRAP_CONVERT,
                      .ItemData = item},
                     fieldIndex);
}

bool LogicRoot::SetDropItem_ItemBank_Pull(int indexOfItemBank, int x, int y, int fieldIndex) {
  const bool dropped =
      SetDropItem({.X = x,
                   .Y = y,
                   .FlyTimeLength = 0.41f,
                   .StartShiftViewX = 16,
                   .PermitCatch = {.Player = true},
                   .Exhibitor = Exhibitor::ITEM_BANK,
                   .ItemData = StageObject.ItemBank.ItemData[static_cast<std::size_t>(indexOfItemBank)]},
                  fieldIndex);
  if (dropped) StageObject.ItemBank.ToTake(indexOfItemBank);
  return dropped;
}

bool LogicRoot::SetDropItem_InitialUsagiLinkPoint(int findX, int findY, float endShiftX, float endShiftY,
                                                  const ItemData& itemData) {
  const Field::Ground* ground = Field.FindGround(findX, findY);
  return SetDropItem({.X = findX,
                      .Y = findY,
                      .EndShiftViewX = endShiftX,
                      .EndShiftViewY = endShiftY,
                      .RollToClockwise = true,
                      .Exhibitor = Exhibitor::USAGI_LINK_SAVE,
                      .ItemData = itemData},
                     ground ? ground->FieldIndex : 0);
}

bool LogicRoot::SetDropItem_FlipShootItem(int startX, int placedX, int placedY, int fieldIndex, int placeRandomWidth,
                                          float flyingTimePercent, const ItemData& itemData) {
  return FlipShootItem(startX, placedX, placedY, fieldIndex, placeRandomWidth, flyingTimePercent, 1, itemData);
}

bool LogicRoot::SetDropItem_FlipShootItem(int startX, int placedX, int placedY, int fieldIndex, int placeRandomWidth,
                                          ItemName itemName, int countSoot, float placedTimePercent) {
  return FlipShootItem(startX, placedX, placedY, fieldIndex, placeRandomWidth, 1, placedTimePercent,
                       ToItem(itemName, countSoot));
}

bool LogicRoot::FlipShootItem(int startX, int placedX, int placedY, int fieldIndex, int placeRandomWidth,
                              float flyingTimePercent, float placedTimePercent, const ItemData& itemData) {
  const float time = engine::Random(0.64f, 0.96f) * flyingTimePercent;
  if (placeRandomWidth > 0) placedX += engine::Random(2 * placeRandomWidth) - placeRandomWidth;
  return DropFrom(startX,
                  {.X = placedX,
                   .Y = placedY,
                   .FlyTimeLength = time,
                   .EndShiftViewX = Jitter(),
                   .PlacedTimePercent = placedTimePercent,
                   .PermitCatch = {.Player = true},
                   .Exhibitor = Exhibitor::ENEMY,
                   .ItemData = itemData},
                  fieldIndex);
}

bool LogicRoot::SetDropItem_RangeShoot_PlacedGround(int x, int y, int fieldIndex, float placedShiftViewX,
                                                    float placedVisibleInvoke, const ItemData& itemData) {
  return SetDropItem({.X = x,
                      .Y = y,
                      .EndShiftViewX = placedShiftViewX,
                      .PlacedVisibleInvoke = placedVisibleInvoke,
                      .Exhibitor = Exhibitor::ENEMY,
                      .ItemData = itemData},
                     fieldIndex);
}

int LogicRoot::FindDropItemIndex_WidthinRange(int x, int y, int left, int right, int up, int down) const {
  int found = -1;
  for (const DropItem::DropItem& item : DropItem) {
    const ObjectLocation& at = item.Location;
    if (!item.IsAvailableTake() || at.X < x - left || at.X > x + right || at.Y < y - up || at.Y > y + down) continue;
    if (found < 0 || item.View_Placed_RestTime() <= DropItem[found].View_Placed_RestTime())
      found = item.AllocateIndex();
  }
  return found;
}

}  // namespace GameSystem::World2D::Stage::Logic
