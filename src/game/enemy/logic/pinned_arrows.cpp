#include "pinned_arrows.h"

#include <algorithm>

#include "engine/log.h"

namespace game::enemy {

bool PinnedArrows::Pin(const ItemData& item) {
  const auto free = std::ranges::find_if(arrows_, [](const auto& arrow) { return !arrow.Exists(); });
  if (free == arrows_.end()) {
    engine::LogInformation("PinArrowFull");
    return false;
  }
  *free = item;
  return true;
}

ItemData* PinnedArrows::First() {
  const auto first = std::ranges::find_if(arrows_, &ItemData::Exists);
  return first == arrows_.end() ? nullptr : &*first;
}

void PinnedArrows::Clear() {
  for (ItemData& arrow : arrows_) arrow.Remove();
}

}  // namespace game::enemy
