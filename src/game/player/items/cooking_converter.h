#pragma once

#include <span>

#include "game/core/item_data.h"

namespace game::player {

/// What becomes of the things in a pan.

struct Tastes {
  bool Sweet = false;  // sweet
  bool Salty = false;  // salty
  bool Hot = false;    // hot
  bool Sour = false;   // sour
  bool Meaty = false;  // the good taste of meat,
  bool Green = false;  // and that of greens
};

/// A dish before it is cooked.
struct Dish {
  ItemName Name{};
  int HealValue = 0;
  float HealMultiX = 1;  ///< what the cook adds to it
  Tastes Taste;
  bool IsBurnt = false;
};

Dish ToDish(std::span<const ItemData> content, const DataRoot& data);

/// The dish with all gifts, soot and memories of what is in it.
ItemData Convert(std::span<const ItemData> content, const DataRoot& data);

}  // namespace game::player
