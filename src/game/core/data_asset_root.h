#pragma once

#include "data_asset.h"
#include "data_asset_stage.h"

namespace DataAsset {

/// All records of the game. What is not among them is an error in the log, and answered with the first one.
struct Root {
  std::vector<DataAsset_Player> Player;
  std::vector<DataAsset_PlayersAbility> PlayersAbility;
  std::vector<DataAsset_Enemy> Enemy;
  std::vector<DataAsset_EnemysAbility> EnemysAbility;
  std::vector<DataAsset_Enchant> Enchant;
  std::vector<DataAsset_Stage> StageObjectList;
  std::vector<DataAsset_TextTag> TextTag;

  const DataAsset_Player& ItemOf(ENUM::ItemName name) const;
  const DataAsset_PlayersAbility& AbilityOf(ENUM::PlayersAbility name) const;
  const DataAsset_Enemy& EnemyOf(ENUM::Enemy name) const;
  const DataAsset_EnemysAbility& AbilityOf(ENUM::EnemysAbility name) const;
  const DataAsset_Enchant& EnchantOf(ENUM::Enchant name) const;
  const DataAsset_Stage& StageOf(ENUM::Stage name) const;

  bool HasGround(ENUM::Stage stage, int x, int y) const;

  const std::string& TextOf(ENUM::TextID name) const;  ///< in the language in use; `NONE` is empty
};

}  // namespace DataAsset
