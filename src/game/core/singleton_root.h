#pragma once

#include "data_asset_root.h"
#include "game/sound/sound_manager.h"
#include "save/binary_save_data.h"

namespace game {

/// What lives as long as the program: the game's data, what is kept of the player's games, and all that sounds.
class SingletonRoot {
 public:
  explicit SingletonRoot(const DataRoot& data);

  const DataRoot& DataAsset;
  save::BinarySaveData BinarySaveData;
  sound::SoundManager Sound;

 private:
  void LoadLanguage();
};

}  // namespace game
