#include "chest.h"

#include <algorithm>

namespace game::stage {

bool Chest::HasRoom() const { return !std::ranges::all_of(ItemData, &ItemData::Exists); }

void Chest::InsertItem(const game::ItemData& item) {
  *std::ranges::find_if_not(ItemData, &ItemData::Exists) = item;
  OnContentChange(true);
}

void Chest::Take(int slot) {
  ItemData[static_cast<std::size_t>(slot)].Remove();
  OnContentChange(false);
}

}  // namespace game::stage
