#pragma once

#include <span>

#include "game/core/item_data.h"

/// What becomes of the things in a pan.
namespace GameSystem::World2D::PhantomObject::Player::Model::CookingConverter {

struct Tastes {
  bool AmaAji = false;    // sweet
  bool SioAji = false;    // salty
  bool KaraAji = false;   // hot
  bool SupaAji = false;   // sour
  bool UmaMeat = false;   // the good taste of meat,
  bool UmaVeget = false;  // and that of greens
};

/// A dish before it is cooked.
struct Dish {
  ENUM::ItemName Name{};
  int HealValue = 0;
  float HealMultiX = 1;  ///< what the cook adds to it
  Tastes Taste;
  bool IsBurnt = false;
};

Dish ToDish(std::span<const GenericUtility::ItemData> content);

/// The dish with all gifts, soot and memories of what is in it.
GenericUtility::ItemData Convert(std::span<const GenericUtility::ItemData> content, const DataAsset::Root& data);

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::CookingConverter
