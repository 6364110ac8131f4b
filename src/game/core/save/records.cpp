#include "records.h"

#include <algorithm>

#include "game/core/item_data.h"

namespace GameSystem::Singleton::BinarySaveData {

void SavedItem::Item(const GenericUtility::ItemData& item) {
  ItemName = item.ItemName();
  HP = item.HP();
  OverHeal = item.OverHeal();
  CountSoot = item.CountSoot();
  ThisRespawnID = item.ThisRespawnID();
  EatedRespawnID = item.EatedRespawnID();
  IntEnchants = item.IntEnchants();
}

bool SavedItem::IsSound() const {
  const auto isRow = [](int id) { return id >= 0 && id < STATIC::RESPAWN_TABLE_LENGTH; };
  return isRow(ThisRespawnID) && std::ranges::all_of(EatedRespawnID, isRow);
}

}  // namespace GameSystem::Singleton::BinarySaveData
