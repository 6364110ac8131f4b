#pragma once

#include <functional>
#include <utility>

#include "records.h"
#include "save_file.h"

namespace GameSystem::Singleton::BinarySaveData {

/// Everything that is kept between two games.
class BinarySaveData {
 public:
  BinarySaveData();

  engine::Scribe Scribe;
  SaveFile<Property_BinaryData> Property{Scribe, "PropertySaveData"};
  SaveSlots<Inventory_BinaryData, STATIC::ITEM_BOX_LENGTH> Inventory;
  SaveSlots<ItemBank_BinaryData, STATIC::ITEM_BANK_LENGTH> ItemBank;
  SaveSlots<LeftThing_BinaryData, 48> LeftThings;
  SaveFile<ItemCollection_BinaryData> ItemCollection{Scribe, "ItemCollectionSaveData"};
  SaveFile<RespawnTable_BinaryData> RespawnTable{Scribe, "RespawnTableSaveData"};
  SaveFile<TrackUsagiLink_BinaryData> TrackUsagiLink{Scribe, "TrackUsagiLinkSaveData"};
  SaveFile<WarpPoint_BinaryData> WarpPoint{Scribe, "WarpPointSaveData"};

  /// The last game was damaged: this one is an older save point, or what was left of it.
  /// True once.
  bool TakeMended() { return std::exchange(isMended_, false); }

  /// A scene has made half of a change. Nothing is saved until it has made the rest.
  bool IsHalfWay = false;
  /// Whether somebody slain is about to leave what he held, or something flies to the player: that waits, too.
  std::function<bool()> IsOwed;

  /// A save point: the settings, and all else that changed. The records lean on each other: what he holds is missing
  /// in the bank, and who dropped it is slain. So they are written together or not at all.
  /// False when it is refused or has failed; whether it is on the disk yet, the scribe knows.
  bool Save();

  /// Begins anew, except for what was ever collected, and waits until that is so. The game that still runs is not saved
  /// any more.
  bool ClearSaveData();

 private:
  void Complete();
  void Mend(SavePoint& point);

  bool isMended_ = false;
  bool isCleared_ = false;
};

}  // namespace GameSystem::Singleton::BinarySaveData
