#pragma once

#include "game/core/item_data.h"
#include "game/core/save/records.h"
#include "game/core/save/save_file.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::TrackUsagiLink {

/// Knows where in the world the one sword is that is linked to the rabbit: it comes home when it is lost, until the
/// link is burnt. It looks when it is told to and when the game is saved, not when the sword moves.
class TrackUsagiLink {
 public:
  using Record = Singleton::BinarySaveData::TrackUsagiLink_BinaryData;

  explicit TrackUsagiLink(const PlayerParts& player) : player_(player) {}

  void LoadSaveData(Singleton::BinarySaveData::SaveFile<Record>& file);
  void Track();
  bool Burn();    ///< the link is burnt; false when it was before
  void Revert();  ///< the sword is back, where it was first found

  bool RemovedThisWorld() const { return removed_; }
  bool FindInItemBank() const { return inItemBank_; }
  bool FindInInventory() const { return inInventory_; }
  ENUM::Stage FindStageName() const { return stage_; }  ///< where it lies, if it does
  int FindX() const { return x_; }
  int FindY() const { return y_; }
  const GenericUtility::ItemData& ItemData() const { return item_; }

 private:
  void Lies(ENUM::Stage stage, int x, int y);
  void LiesAtHome();
  GenericUtility::ItemData Fresh() const;

  const PlayerParts& player_;
  GenericUtility::ItemData item_;
  bool removed_ = false;
  bool inItemBank_ = false;
  bool inInventory_ = false;
  ENUM::Stage stage_{};
  int x_ = -1;
  int y_ = -1;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::TrackUsagiLink
