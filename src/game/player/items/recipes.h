#pragma once

#include <optional>
#include <span>

#include "game/core/item_data.h"

namespace game::player {

/// A dish that needs certain things, and how many: so artful it is.
struct Recipe {
  ItemName Name{};
  int Level = 1;
};

/// The first recipe for which everything is there.
std::optional<Recipe> FindRecipe(std::span<const ItemData> content, const DataRoot& data);

/// What a single thing becomes in the pan: what its record says, or what its kind does.
ItemName CookedOf(const ItemData& item);

}  // namespace game::player
