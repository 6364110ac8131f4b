#pragma once

#include <array>

#include "game/core/names.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant {

/// What a gift is worth at each level, from 0 to 9.
struct GiftWorth {
  ENUM::Enchant ID{};
  std::array<int, 10> Value{};      // most often percent
  std::array<float, 10> Seconds{};  // how long it lasts, or until it is ready again
};

const GiftWorth& WorthOf(ENUM::Enchant id);

/// The numbers that its description tells, in place of "@" and "#".
std::array<int, 2> ToldOf(ENUM::Enchant id, int level);

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Enchant
