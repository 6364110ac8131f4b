#pragma once

#include <array>

#include "game/core/item_data.h"

namespace game::enemy {

/// The player's arrows that stick in an enemy.
class PinnedArrows {
 public:
  using Arrows = std::array<ItemData, 8>;

  bool Pin(const ItemData& item);  ///< false when there is no place for one more
  ItemData* First();               ///< null when there is none
  void Clear();

  const Arrows& ArrowList() const { return arrows_; }

 private:
  Arrows arrows_;
};

}  // namespace game::enemy
