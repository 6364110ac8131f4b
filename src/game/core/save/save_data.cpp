#include "save_data.h"

#include <algorithm>
#include <type_traits>

#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "kept.h"

namespace game::save {

namespace {

Inventory_BinaryData NewBox(int slot) {
  Inventory_BinaryData box;
  box.Unlock = slot < 6;  // bags that the player finds unlock the others
  if (slot == 0) {
    box.EquipState = EquipState::MAIN;
    box.ItemName = ItemName::USAGI_SWORD_ALIVE;
    box.HP = 50;  // of 60: it is a little worn
  }
  return box;
}

ItemBank_BinaryData NewChest(int slot) {
  ItemBank_BinaryData item;
  if (slot == 0) {
    item.ItemName = ItemName::MEAT_GRILL;
    item.HP = 100;
  }
  return item;
}

/// The stage in the bytes of a property record, even when the rest of them is damaged. `NONE` when it is missing, or
/// when only a later version of the game has it.
Stage StageIn(const std::string& property) {
  auto stage = Stage::NONE;
  std::vector<UnknownMember> rest;
  Decode(property, Property_BinaryData::kClass, {ToMember("NowStageNumber", stage)}, rest);
  return engine::NameOf(stage).empty() ? Stage::NONE : stage;
}

}  // namespace

template <class Use>
static void Each(SaveData& save, const Use& use) {
  use(save.TrackUsagiLink);
  use(save.Property);
  for (auto& file : save.Inventory.Files) use(file, true);
  for (auto& file : save.Chest.Files) use(file, true);
  for (auto& file : save.LeftThings.Files) use(file, true);
  use(save.ItemCollection);
  use(save.RespawnTable);
  use(save.WarpPoint);
}

SaveData::SaveData() : Inventory(Scribe, "InventorySaveData_", NewBox), Chest(Scribe, "ItemBankSaveData_", NewChest) {
  Complete();
}

/// Writes new files for those that are missing or damaged. Slots get a file only with their first change.
void SaveData::Complete() {
  SavePoint point;
  isMended_ = Scribe.IsMended();
  Each(*this, [&](auto& file, bool isSlot = false) {
    isMended_ |= file.Found() == FileState::Damaged;
    if (file.Found() == FileState::Damaged || (!isSlot && file.Found() == FileState::Missing)) {
      file.Put(point, file.CacheData());
    }
  });
  Mend(point);
  if (!point.empty()) Scribe.Write(point);
}

/// In place of a lost record there is a new one now. But a player who has gone on must not be back on the first stage,
/// nor have its sword again: that turned into another when he left, and since then its slot has had a file. Where only
/// the property exists, a new game begins on its stage.
void SaveData::Mend(SavePoint& point) {
  const bool hasGoneOn = std::ranges::any_of(RespawnTable.CacheData().IntState, [](int state) { return state != 0; }) ||
                         std::ranges::count(WarpPoint.CacheData().UnlockedWarpPoint, true) > 1;  // one is known at once
  Property_BinaryData property = Property.CacheData();
  property.NowStageNumber = StageIn(Scribe.Read("PropertySaveData").value_or(""));
  if (property.NowStageNumber == Stage::NONE) {
    property.NowStageNumber = hasGoneOn ? Stage::LOBBY : Stage::INTRODUCTION;
    isMended_ |= hasGoneOn;
  }
  if (property != Property.CacheData()) Property.Put(point, property);

  const bool isUnderWay = hasGoneOn || property.NowStageNumber != Stage::INTRODUCTION;
  for (auto& file : Inventory.Files) {
    const bool isFirst = &file == &Inventory.Files.front();
    const bool isDamaged = file.Found() == FileState::Damaged && (isUnderWay || !isFirst);
    const bool isMissing = file.Found() == FileState::Missing && hasGoneOn && isFirst;
    if (isDamaged || isMissing) file.Put(point, {.Unlock = true});  // only an unlocked slot had a file
  }
}

bool SaveData::Save() {
  isRequested_ = false;
  if (isErased_) return false;
  SavePoint point;
  Each(*this, [&](auto& file, bool = false) { file.Save(point); });  // the left things follow as a list
  LeftThings.Save(point);
  Property.Put(point, Property.CacheData());  // even unchanged: each save shows whether the disk still takes it
  SavePointMember::All(Scribe, point, false);
  return Write(Scribe, point);
}

bool SaveData::Erase() {
  SavePoint point;
  Each(*this, [&]<class File>(File& file, bool = false) {
    if constexpr (!std::is_same_v<File, decltype(ItemCollection)>) file.Erase(point);
  });
  SavePointMember::All(Scribe, point, true);
  isErased_ = Scribe.WriteOrForget(point);
  return isErased_;
}

}  // namespace game::save
