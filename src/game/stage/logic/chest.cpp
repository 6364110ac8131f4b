#include "chest.h"

#include <algorithm>

namespace game::stage {

bool Chest::HasRoom() const { return !std::ranges::all_of(ItemData, &ItemData::Exists); }

void Chest::InsertItem(const game::ItemData& item) {
  const auto empty = std::ranges::find_if_not(ItemData, &ItemData::Exists);
  if (!item.Exists() || empty == ItemData.end()) return;
  *empty = item;
  OnContentChange(true);
}

void Chest::Take(int dataIndex) {
  if (dataIndex < 0 || dataIndex >= static_cast<int>(ItemData.size())) return;
  game::ItemData& item = ItemData[static_cast<std::size_t>(dataIndex)];
  if (!item.Exists()) return;
  item.Remove();
  OnContentChange(false);
}

}  // namespace game::stage
