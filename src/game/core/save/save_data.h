#pragma once

#include <utility>

#include "records.h"
#include "save_file.h"

namespace game::save {

/// Everything that is kept between two games.
class SaveData {
 public:
  SaveData();

  engine::Scribe Scribe;
  SaveFile<Property_BinaryData> Property{Scribe, "PropertySaveData"};
  SaveSlots<Inventory_BinaryData, kBagSlots> Inventory;
  SaveSlots<ItemBank_BinaryData, kChestSlots> Chest;
  SaveList<LeftThing_BinaryData> LeftThings{Scribe, "LeftThingSaveData_"};
  SaveFile<ItemCollection_BinaryData> ItemCollection{Scribe, "ItemCollectionSaveData"};
  SaveFile<RespawnTable_BinaryData> RespawnTable{Scribe, "RespawnTableSaveData"};
  SaveFile<TrackUsagiLink_BinaryData> TrackUsagiLink{Scribe, "TrackUsagiLinkSaveData"};
  SaveFile<WarpPoint_BinaryData> WarpPoint{Scribe, "WarpPointSaveData"};

  /// The last game was damaged: this one is an older save point, or what was left of it.
  /// True once.
  bool TakeMended() { return std::exchange(isMended_, false); }

  /// A rule asks in the middle of a change. What it changes has its place as soon as it is done: then the game is
  /// saved.
  void RequestSave() { isAsked_ = true; }
  bool IsSaveRequested() const { return isAsked_; }
  void SaveIfRequested() {
    if (isAsked_) Save();
  }

  /// A save point: the settings, and all else that changed. The records lean on each other: what he holds is missing
  /// in the bank, and who dropped it is slain. So they are written together or not at all.
  /// False when it has failed; whether it is on the disk yet, the scribe knows.
  bool Save();

  /// Begins anew, except for what was ever collected, and waits until that is so. The game that still runs is not saved
  /// any more.
  bool Erase();

 private:
  void Complete();
  void Mend(SavePoint& point);

  bool isAsked_ = false;
  bool isMended_ = false;
  bool isCleared_ = false;
};

}  // namespace game::save
