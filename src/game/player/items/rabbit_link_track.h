#pragma once

#include <utility>

#include "game/core/save/records.h"
#include "game/core/save/save_file.h"

namespace game::player {

/// Whether the link to the rabbit is burnt in this world, and where the sword is that bears it. It lies like all other
/// things; when it is nowhere, it is at home.
class RabbitLinkTrack {
 public:
  using Record = save::TrackUsagiLink_BinaryData;

  explicit RabbitLinkTrack(const PlayerParts& player) : player_(player) {}

  void Load(save::SaveFile<Record>& file);
  Record Find() const;
  bool Burn() { return !std::exchange(removed_, true); }  ///< false when it was burnt before
  void Revert() { removed_ = false; }

  bool RemovedThisWorld() const { return removed_; }

 private:
  const PlayerParts& player_;
  bool removed_ = false;
};

}  // namespace game::player
