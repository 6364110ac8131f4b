#pragma once

#include <utility>

#include "game/core/save/records.h"
#include "game/core/save/save_file.h"

namespace game::player {

/// The sword that links the player to the rabbit: whether he has burnt that link in this world, and where the sword is.
/// When nobody carries it and it lies nowhere, it is at its monument.
class RabbitLinkTrack {
 public:
  using Record = save::TrackUsagiLink_BinaryData;

  RabbitLinkTrack(const Inventory& bag, const stage::StageLogic& stage) : bag_(bag), stage_(stage) {}

  void Load(save::SaveFile<Record>& file);
  Record Find() const;
  bool Burn() { return !std::exchange(isBurnt_, true); }  ///< false when it was burnt before
  void Revert() { isBurnt_ = false; }                     ///< the world begins anew
  bool IsBurnt() const { return isBurnt_; }

 private:
  const Inventory& bag_;
  const stage::StageLogic& stage_;
  bool isBurnt_ = false;
};

}  // namespace game::player
