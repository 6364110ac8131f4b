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
  box.Unlock = slot < 6;
  if (slot == 0) {
    box.EquipState = EquipState::MAIN;
    box.ItemName = ItemName::USAGI_SWORD_ALIVE;
    box.HP = 50;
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

/// Also where the rest of the file is damaged. `NONE` when it does not say, or names what only a later version has.
Stage StageIn(const std::string& property) {
  auto stage = Stage::NONE;
  std::vector<UnknownMember> rest;
  Decode(property, Property_BinaryData::kClass, {ToMember("NowStageNumber", stage)}, rest);
  return engine::NameOf(stage).empty() ? Stage::NONE : stage;
}

}  // namespace

/// The records that many share; others join by themselves. Where the rabbit's thing lies is told first: the bag and the
/// bank may change with it.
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

/// A new record has its file at once; those of slots have it with their first change.
void SaveData::Complete() {
  SavePoint point;
  isMended_ = Scribe.IsMended();
  Each(*this, [&](auto& file, bool isSlot = false) {
    isMended_ |= file.Found() == FileState::Damaged;
    if (file.Found() == FileState::Damaged || (!isSlot && file.Found() == FileState::Missing))
      file.Put(point, file.CacheData());
  });
  Mend(point);
  if (!point.empty()) Scribe.Write(point);
}

/// What was lost begins anew, but a player who has come further neither starts again nor gets his first sword again.
void SaveData::Mend(SavePoint& point) {
  const bool hasPlayed = std::ranges::any_of(RespawnTable.CacheData().IntState, [](int state) { return state != 0; }) ||
                         std::ranges::count(WarpPoint.CacheData().UnlockedWarpPoint, true) > 1;
  Property_BinaryData property = Property.CacheData();
  property.NowStageNumber = StageIn(Scribe.Read("PropertySaveData").value_or(""));
  if (property.NowStageNumber == Stage::NONE) {
    property.NowStageNumber = hasPlayed ? Stage::LOBBY : Stage::INTRODUCTION;
    isMended_ |= hasPlayed;
  }
  if (property != Property.CacheData()) Property.Put(point, property);

  const bool isUnderWay = hasPlayed || property.NowStageNumber != Stage::INTRODUCTION;
  for (auto& file : Inventory.Files) {
    const bool isFirst = &file == &Inventory.Files.front();
    const bool isLost = file.Found() == FileState::Damaged
                            ? isUnderWay || !isFirst  // only what was unlocked had a file
                            : isFirst && hasPlayed && file.Found() == FileState::Missing;
    if (isLost) file.Put(point, {.Unlock = true});
  }
}

bool SaveData::Save() {
  isAsked_ = false;
  if (isCleared_) return false;
  SavePoint point;
  Each(*this, [&](auto& file, bool = false) { file.Save(point); });
  LeftThings.Save(point);
  Property.Put(point, Property.CacheData());
  SavePointMember::All(Scribe, point, false);
  return Write(Scribe, point);
}

bool SaveData::Erase() {
  SavePoint point;
  Each(*this, [&]<class File>(File& file, bool = false) {
    if constexpr (!std::is_same_v<File, decltype(ItemCollection)>) file.Erase(point);
  });
  SavePointMember::All(Scribe, point, true);
  isCleared_ = Scribe.WriteOrForget(point);
  return isCleared_;
}

}  // namespace game::save
