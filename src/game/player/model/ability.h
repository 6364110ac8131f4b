#pragma once

#include <algorithm>

#include "game/core/data_asset_root.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Ability {

/// What the player can do with the main item.
class AbilityManager {
 public:
  explicit AbilityManager(const DataAsset::Root& data) : data_(data) {}

  void Import(const DataAsset_Player& item) { item_ = &item; }
  bool GetHas(ENUM::PlayersAbility ability) const { return std::ranges::count(item_->HAS_ABILITY_ID, ability) > 0; }
  const DataAsset_PlayersAbility& GetAbility(ENUM::PlayersAbility ability) const {
    return data_.GetPlayersAbility(ability);
  }

 private:
  const DataAsset::Root& data_;
  const DataAsset_Player* item_ = nullptr;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Ability
