#pragma once

#include <string>
#include <vector>

#include "game/forward.h"

namespace game {

struct DataAsset_TextTag;

/// All records of the game. Who asks for a missing one gets the first, and the log an error.
struct DataRoot {
  DataRoot();
  DataRoot(const DataRoot&);
  DataRoot(DataRoot&&) noexcept;
  DataRoot& operator=(const DataRoot&);
  DataRoot& operator=(DataRoot&&) noexcept;
  ~DataRoot();

  std::vector<DataAsset_Player> Player;
  std::vector<DataAsset_PlayersAbility> PlayersAbility;
  std::vector<DataAsset_Enemy> Enemy;
  std::vector<DataAsset_EnemysAbility> EnemysAbility;
  std::vector<DataAsset_Enchant> Gifts;
  std::vector<DataAsset_Stage> Stages;
  std::vector<DataAsset_TextTag> TextTag;

  const DataAsset_Player& ItemOf(ItemName name) const;
  const DataAsset_PlayersAbility& AbilityOf(game::PlayersAbility name) const;
  const DataAsset_Enemy& EnemyOf(game::Enemy name) const;
  const DataAsset_EnemysAbility& AbilityOf(game::EnemysAbility name) const;
  const DataAsset_Enchant& GiftOf(game::Gift name) const;
  const DataAsset_Stage& StageOf(Stage name) const;

  bool HasGround(Stage stage, int x, int y) const;

  const std::string& TextOf(TextID name) const;  ///< in the player's language; empty for `NONE` or a missing one
};

}  // namespace game
