#pragma once

#include <utility>

#include "records.h"
#include "save_file.h"

namespace game::save {

/// The saved game.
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

  /// Whether damaged files were replaced by an older save point or by new records. The first call tells it, later ones
  /// are false.
  bool TakeMended() { return std::exchange(isMended_, false); }

  /// The game is saved at the end of the frame, when no change is half done.
  void RequestSave() { isRequested_ = true; }
  bool IsSaveRequested() const { return isRequested_; }
  void SaveIfRequested() {
    if (isRequested_) Save();
  }

  /// Saves all records together, because they depend on each other: an item in the bag must not be in the chest as
  /// well. False when it has failed.
  bool Save();
  /// Makes all records new, but the collection outlives a deleted game. The running game is not saved any more. False
  /// when it has failed.
  bool Erase();

 private:
  void Complete();
  void Mend(SavePoint& point);

  bool isRequested_ = false;
  bool isMended_ = false;
  bool isErased_ = false;
};

}  // namespace game::save
