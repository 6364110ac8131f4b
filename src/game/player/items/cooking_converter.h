#pragma once

#include <span>

#include "game/core/item_data.h"

namespace game::player {

struct Tastes {
  bool Sweet = false;
  bool Salty = false;
  bool Hot = false;
  bool Sour = false;
  bool Meaty = false;
  bool Green = false;
};

/// What cooking will make of the things in a pan.
struct Dish {
  ItemName Name{};
  int HealValue = 0;
  float HealFactor = 1;  ///< it heals so many times what is raw in it, and once what was cooked before
  Tastes Taste;
  bool IsBurnt = false;
};

/// `content`: a pan, filled from the first place on. The first thing decides, unless a recipe fits or one is burnt.
Dish DishOf(std::span<const ItemData> content, const DataRoot& data);

/// The dish with the soot, the gifts and the origins of what is in it, as many as a thing can have.
ItemData CookContent(std::span<const ItemData> content, const DataRoot& data);

}  // namespace game::player
