#pragma once

#include "engine/parts.h"
#include "game/forward.h"

namespace game {

/// What lives as long as the program: the game's data, what is kept of the player's games, and all that sounds.
class SingletonRoot : engine::Parts {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  explicit SingletonRoot(const DataRoot& data);

  const DataRoot& DataAsset;
  save::BinarySaveData& BinarySaveData = Make<save::BinarySaveData>();
  save::Options& Options = Make<save::Options>(BinarySaveData);
  sound::SoundManager& Sound = Make<sound::SoundManager>();

 private:
  void LoadLanguage();
};

}  // namespace game
