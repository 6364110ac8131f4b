#pragma once

#include "game/core/item_data.h"
#include "game/core/save/records.h"
#include "game/core/save/save_file.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::ItemCollection {

/// The book of all weapons and gifts that the player has ever held. It outlives a deleted game.
class ItemCollection {
 public:
  using Record = Singleton::BinarySaveData::ItemCollection_BinaryData;

  ItemCollection();

  /// In the order of the book, and of what is kept. A place may be empty: the first one is.
  const std::vector<ENUM::ItemName> Items;
  const std::vector<ENUM::Enchant> Enchants;

  void Load(Singleton::BinarySaveData::SaveFile<Record>& file);  ///< from here on it keeps itself

  void OnGainItem(const GenericUtility::ItemData& item);
  void OnGainItem(ENUM::ItemName item, ENUM::Enchant enchant);
  bool Has(ENUM::ItemName item) const;
  bool Has(ENUM::Enchant enchant) const;

 private:
  bool Gain(ENUM::ItemName item);
  bool Gain(ENUM::Enchant enchant);
  void Save(bool isNew);

  Record held_;
  Singleton::BinarySaveData::SaveFile<Record>* file_ = nullptr;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::ItemCollection
