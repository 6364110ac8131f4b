#include "item_collection.h"

#include <algorithm>

#include "game/core/kinds.h"
#include "game/player/enchant/gift_row.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::ItemCollection {

namespace {

template <class Name>
const Name* Find(const std::vector<Name>& list, Name name) {
  const auto found = std::ranges::find(list, name);
  return found == list.end() ? nullptr : &*found;
}

template <class Name, class Flags>
bool IsSet(const std::vector<Name>& list, const Flags& flags, Name name) {
  const Name* const found = Find(list, name);
  return found && flags[static_cast<std::size_t>(found - list.data())];
}

/// True when it is new.
template <class Name, class Flags>
bool Set(const std::vector<Name>& list, Flags& flags, Name name) {
  const Name* const found = Find(list, name);
  return found && !std::exchange(flags[static_cast<std::size_t>(found - list.data())], true);
}

}  // namespace

ItemCollection::ItemCollection() : Items(DataAsset::Book()), Enchants(Enchant::Book()) {}

void ItemCollection::Load(Singleton::BinarySaveData::SaveFile<Record>& file) {
  file_ = &file;
  held_ = file.CacheData();
  file.Live = [this](Record& record) { record = held_; };
}

bool ItemCollection::Has(ENUM::ItemName item) const { return IsSet(Items, held_.Item, item); }
bool ItemCollection::Has(ENUM::Enchant enchant) const { return IsSet(Enchants, held_.Enchant, enchant); }
bool ItemCollection::Gain(ENUM::ItemName item) { return Set(Items, held_.Item, item); }
bool ItemCollection::Gain(ENUM::Enchant enchant) { return Set(Enchants, held_.Enchant, enchant); }

void ItemCollection::OnGainItem(const GenericUtility::ItemData& item) {
  bool isNew = Gain(item.ItemName());
  for (const ENUM::Enchant enchant : item.IntEnchants()) isNew |= enchant != ENUM::Enchant::NONE && Gain(enchant);
  Save(isNew);
}

void ItemCollection::OnGainItem(ENUM::ItemName item, ENUM::Enchant enchant) {
  const bool isNewItem = Gain(item);
  const bool isNewEnchant = Gain(enchant);
  Save(isNewItem || isNewEnchant);
}

void ItemCollection::Save(bool isNew) {
  if (isNew && file_) file_->Save();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::ItemCollection
