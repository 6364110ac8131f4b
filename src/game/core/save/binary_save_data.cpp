#include "binary_save_data.h"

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

}  // namespace

BinarySaveData::BinarySaveData()
    : Inventory(Scribe, "InventorySaveData_", NewBox), ItemBank(Scribe, "ItemBankSaveData_", NewBank) {}

bool BinarySaveData::Save() {
  if (IsHalfWay || isCleared_) return false;
  SavePoint point;
  TrackUsagiLink.Save(point);
  Property.Save(point, true);
  Inventory.Save(point);
  ItemBank.Save(point);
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
  isCleared_ = Scribe.WriteOrForget(point);
  return isCleared_;
}

}  // namespace GameSystem::Singleton::BinarySaveData
