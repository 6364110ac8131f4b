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

BinarySaveData::BinarySaveData() : Inventory("InventorySaveData_", NewBox), ItemBank("ItemBankSaveData_", NewBank) {
  SavePoint::Finish();
}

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
  return point.Write();
}

bool BinarySaveData::ClearSaveData() {
  SavePoint point;
  Property.ClearSaveData(point);
  Inventory.ClearSaveData(point);
  RespawnTable.ClearSaveData(point);
  TrackUsagiLink.ClearSaveData(point);
  WarpPoint.ClearSaveData(point);
  ItemBank.ClearSaveData(point);
  isCleared_ = point.Write();
  return isCleared_;
}

}  // namespace GameSystem::Singleton::BinarySaveData
