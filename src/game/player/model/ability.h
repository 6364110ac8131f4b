#pragma once

#include <array>

#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Ability {

/// What the player can do. Each main weapon brings its abilities; those of earlier ones stay known until their places
/// are needed.
class AbilityManager {
 public:
  explicit AbilityManager(const DataAsset::Root& data) : data_(data) {}

  void Import(const DataAsset_Player& item);
  bool Has(ENUM::PlayersAbility ability) const { return Find(ability) != nullptr; }
  const DataAsset_PlayersAbility& AbilityOf(ENUM::PlayersAbility ability) const;

  /// The slash that ends a walk on a blade, or `NONE` when the weapon has none.
  ENUM::PlayersAbility FindBladeWalkSlash(ENUM::ItemName weapon) const;

 private:
  struct Element {
    ENUM::ItemName ItemName{};
    const DataAsset_PlayersAbility* Ability = nullptr;
  };

  const DataAsset_PlayersAbility* Find(ENUM::PlayersAbility ability) const;

  const DataAsset::Root& data_;
  std::array<Element, 64> list_;  // a ring
  std::size_t loadIndex_ = 0;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Ability
