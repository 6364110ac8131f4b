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

BinarySaveData::BinarySaveData() : Inventory("InventorySaveData_", NewBox), ItemBank("ItemBankSaveData_", NewBank) {}

bool BinarySaveData::ClearSaveData() {
  bool done = Property.ClearSaveData();
  done &= Inventory.ClearSaveData();
  done &= RespawnTable.ClearSaveData();
  done &= TrackUsagiLink.ClearSaveData();
  done &= WarpPoint.ClearSaveData();
  done &= ItemBank.ClearSaveData();
  return done;
}

}  // namespace GameSystem::Singleton::BinarySaveData
