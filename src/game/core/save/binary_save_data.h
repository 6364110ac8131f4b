#pragma once

#include "records.h"
#include "save_file.h"

namespace GameSystem::Singleton::BinarySaveData {

/// Everything that is kept between two games.
class BinarySaveData {
 public:
  BinarySaveData();

  SaveFile<Property_BinaryData> Property{"PropertySaveData"};
  SaveSlots<Inventory_BinaryData, STATIC::ITEM_BOX_LENGTH> Inventory;
  SaveSlots<ItemBank_BinaryData, STATIC::ITEM_BANK_LENGTH> ItemBank;
  SaveFile<ItemCollection_BinaryData> ItemCollection{"ItemCollectionSaveData"};
  SaveFile<RespawnTable_BinaryData> RespawnTable{"RespawnTableSaveData"};
  SaveFile<TrackUsagiLink_BinaryData> TrackUsagiLink{"TrackUsagiLinkSaveData"};
  SaveFile<WarpPoint_BinaryData> WarpPoint{"WarpPointSaveData"};

  /// A scene has made half of a change. Nothing is saved until it has made the rest.
  bool IsHalfWay = false;

  /// A save point: the settings, and all else that changed. The records lean on each other: what he holds is missing
  /// in the bank, and who dropped it is slain. So they are written together or, with the answer false, not at all.
  bool Save();

  /// Begins anew, except for what was ever collected. The game that still runs is not saved any more.
  bool ClearSaveData();

 private:
  bool isCleared_ = false;
};

}  // namespace GameSystem::Singleton::BinarySaveData
