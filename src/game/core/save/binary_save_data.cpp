#include "binary_save_data.h"

#include <algorithm>

namespace GameSystem::Singleton::BinarySaveData {

namespace {

Inventory_BinaryData NewBox(int slot) {
  Inventory_BinaryData box;
  box.Unlock = slot < 6;
  if (slot == 0) {
    box.EquipState = ENUM::EquipState::MAIN;
    box.ItemName = ENUM::ItemName::USAGI_SWORD_ALIVE;
    box.HP = 50;
  }
  return box;
}

ItemBank_BinaryData NewBank(int slot) {
  ItemBank_BinaryData item;
  if (slot == 0) {
    item.ItemName = ENUM::ItemName::MEAT_GRILL;
    item.HP = 100;
  }
  return item;
}

/// Also where the rest of the file is damaged. `NONE` when it does not say.
ENUM::Stage StageIn(const std::string& property) {
  auto stage = ENUM::Stage::NONE;
  std::vector<Codec::Rest> rest;
  Codec::Decode(property, Property_BinaryData::kClass, {Codec::ToMember("NowStageNumber", stage)}, rest);
  return stage;
}

}  // namespace

BinarySaveData::BinarySaveData()
    : Inventory(Scribe, "InventorySaveData_", NewBox),
      ItemBank(Scribe, "ItemBankSaveData_", NewBank),
      LeftThings(Scribe, "LeftThingSaveData_", [](int) { return LeftThing_BinaryData(); }) {
  Complete();
}

/// A new record has its file at once; those of slots have it with their first change.
void BinarySaveData::Complete() {
  SavePoint point;
  isMended_ = Scribe.IsMended();
  const auto complete = [&](auto& file, bool isSlot) {
    isMended_ |= file.Found() == FileState::Damaged;
    if (file.Found() == FileState::Damaged || (!isSlot && file.Found() == FileState::Missing))
      file.Put(point, file.CacheData());
  };
  complete(Property, false);
  complete(ItemCollection, false);
  complete(RespawnTable, false);
  complete(TrackUsagiLink, false);
  complete(WarpPoint, false);
  for (auto& file : Inventory.Files) complete(file, true);
  for (auto& file : ItemBank.Files) complete(file, true);
  for (auto& file : LeftThings.Files) complete(file, true);
  Mend(point);
  if (!point.empty()) Scribe.Write(point);
}

/// What was lost begins anew, but a player who has come further neither starts again nor gets his first sword again.
void BinarySaveData::Mend(SavePoint& point) {
  const bool hasPlayed = std::ranges::any_of(RespawnTable.CacheData().IntState, [](int state) { return state != 0; }) ||
                         std::ranges::count(WarpPoint.CacheData().UnlockedWarpPoint, true) > 1;
  Property_BinaryData property = Property.CacheData();
  property.NowStageNumber = StageIn(Scribe.Read("PropertySaveData").value_or(""));
  if (property.NowStageNumber == ENUM::Stage::NONE) {
    property.NowStageNumber = hasPlayed ? ENUM::Stage::LOBBY : ENUM::Stage::INTRODUCTION;
    isMended_ |= hasPlayed;
  }
  if (property != Property.CacheData()) Property.Put(point, property);

  const bool isUnderWay = hasPlayed || property.NowStageNumber != ENUM::Stage::INTRODUCTION;
  for (auto& file : Inventory.Files) {
    const bool isFirst = &file == &Inventory.Files.front();
    const bool isLost = file.Found() == FileState::Damaged
                            ? isUnderWay || !isFirst  // only what was unlocked had a file
                            : isFirst && hasPlayed && file.Found() == FileState::Missing;
    if (isLost) file.Put(point, {.Unlock = true});
  }
}

bool BinarySaveData::Save() {
  if (IsHalfWay || isCleared_) return false;
  SavePoint point;
  TrackUsagiLink.Save(point);
  Property.Save(point, true);
  Inventory.Save(point);
  ItemBank.Save(point);
  LeftThings.Save(point);
  ItemCollection.Save(point);
  RespawnTable.Save(point);
  WarpPoint.Save(point);
  return Write(Scribe, point);
}

bool BinarySaveData::ClearSaveData() {
  SavePoint point;
  Property.ClearSaveData(point);
  Inventory.ClearSaveData(point);
  RespawnTable.ClearSaveData(point);
  TrackUsagiLink.ClearSaveData(point);
  WarpPoint.ClearSaveData(point);
  ItemBank.ClearSaveData(point);
  LeftThings.ClearSaveData(point);
  isCleared_ = Scribe.WriteOrForget(point);
  return isCleared_;
}

}  // namespace GameSystem::Singleton::BinarySaveData
