#pragma once

#include "game/core/item_data.h"
#include "game/core/save/records.h"
#include "game/core/save/save_file.h"
#include "game/forward.h"

namespace game::player {

/// Knows where in the world the one sword is that is linked to the rabbit: it comes home when it is lost, until the
/// link is burnt. It looks when it is told to and when the game is saved, not when the sword moves.
class TrackUsagiLink {
 public:
  using Record = save::TrackUsagiLink_BinaryData;

  explicit TrackUsagiLink(const PlayerParts& player) : player_(player) {}

  void LoadSaveData(save::SaveFile<Record>& file);
  void Track();
  bool Burn();    ///< the link is burnt; false when it was before
  void Revert();  ///< the sword is back, where it was first found

  bool RemovedThisWorld() const { return removed_; }
  bool FindInItemBank() const { return inItemBank_; }
  bool FindInInventory() const { return inInventory_; }
  Stage FindStageName() const { return stage_; }  ///< where it lies, if it does
  int FindX() const { return x_; }
  int FindY() const { return y_; }
  const game::ItemData& ItemData() const { return item_; }

 private:
  void Lies(Stage stage, int x, int y);
  void LiesAtHome();
  game::ItemData Fresh() const;

  const PlayerParts& player_;
  game::ItemData item_;
  bool removed_ = false;
  bool inItemBank_ = false;
  bool inInventory_ = false;
  Stage stage_{};
  int x_ = -1;
  int y_ = -1;
};

}  // namespace game::player
