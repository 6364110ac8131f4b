#pragma once

#include "records.h"
#include "save_file.h"

namespace GameSystem::Singleton::BinarySaveData {

/// Everything that is kept between two games.
class BinarySaveData {
 public:
  BinarySaveData();

  /// The settings are written at each save, changed or not.
  struct PropertyFile : SaveFile<Property_BinaryData> {
    PropertyFile() : SaveFile("PropertySaveData") {}
    bool Save() { return Rewrite(); }
  } Property;

  SaveSlots<Inventory_BinaryData, STATIC::ITEM_BOX_LENGTH> Inventory;
  SaveSlots<ItemBank_BinaryData, STATIC::ITEM_BANK_LENGTH> ItemBank;
  SaveFile<ItemCollection_BinaryData> ItemCollection{"ItemCollectionSaveData"};
  SaveFile<RespawnTable_BinaryData> RespawnTable{"RespawnTableSaveData"};
  SaveFile<TrackUsagiLink_BinaryData> TrackUsagiLink{"TrackUsagiLinkSaveData"};
  SaveFile<WarpPoint_BinaryData> WarpPoint{"WarpPointSaveData"};

  /// Begins anew, except for what was ever collected.
  bool ClearSaveData();
};

}  // namespace GameSystem::Singleton::BinarySaveData
