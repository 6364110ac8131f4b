#pragma once

#include "game/core/save/records.h"
#include "game/core/save/save_file.h"

namespace game::player {

/// The book of all weapons and gifts that the player has ever held. It outlives a deleted game.
class ItemCollection {
 public:
  using Record = save::ItemCollection_BinaryData;

  ItemCollection();

  /// In the order in which the book shows them and in which they are stored. The first place is empty, others may be.
  const std::vector<ItemName> Items;
  const std::vector<Gift> Gifts;

  void Load(save::SaveFile<Record>& file);  ///< from here on, everything new is saved at once

  void OnGainItem(const ItemData& item);
  void OnGainItem(ItemName item, Gift gift);  ///< neither is `NONE`
  bool Has(ItemName item) const;
  bool Has(Gift gift) const;

 private:
  bool Gain(ItemName item);
  bool Gain(Gift gift);
  void SaveIf(bool isNew);

  Record known_;
  save::SaveFile<Record>* file_ = nullptr;
};

}  // namespace game::player
