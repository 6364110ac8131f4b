#pragma once

#include "engine/owner.h"
#include "game/forward.h"

namespace game {

/// What lives as long as the program: the game's data, the saved games, the options and the sound.
class SharedRoot : engine::Owner {
  template <class Part, class... With>
  Part& Make(With&... with);

 public:
  explicit SharedRoot(const DataRoot& data);

  const DataRoot& Data;
  save::SaveData& SaveData = Make<save::SaveData>();
  save::Options& Options = Make<save::Options>(SaveData);
  sound::SoundRoot& Sound = Make<sound::SoundRoot>();

 private:
  void LoadLanguage();
};

}  // namespace game
