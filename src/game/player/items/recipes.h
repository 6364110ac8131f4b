#pragma once

#include <optional>
#include <span>

#include "game/core/item_data.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::CookingConverter {

/// A dish that needs certain things, and how artful it is.
struct Recipe {
  ENUM::ItemName Name{};
  int Level = 1;
};

/// The first recipe for which everything is there.
std::optional<Recipe> FindRecipe(std::span<const GenericUtility::ItemData> content);

/// What a single thing becomes in the pan: what its record says, or what its kind does.
ENUM::ItemName CookedOf(ENUM::ItemName item);

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::CookingConverter
