#pragma once

#include <optional>
#include <span>

#include "game/core/item_data.h"

namespace game::player {

/// A dish that needs certain things. Its level is how many.
struct Recipe {
  ItemName Name{};
  int Level = 1;
};

/// The first recipe for which everything is there.
std::optional<Recipe> FindRecipe(std::span<const ItemData> content, const DataRoot& data);

/// What a thing becomes when no recipe fits: what its record says, or else what its kind becomes.
ItemName CookedOf(const ItemData& item);

}  // namespace game::player
