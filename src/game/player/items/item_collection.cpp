#include "item_collection.h"

#include <algorithm>

#include "game/core/kinds.h"
#include "game/names/enchant.h"
#include "game/player/gifts/gift_row.h"

namespace game::player {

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

ItemCollection::ItemCollection() : Items(WeaponBook()), Enchants(GiftBook()) {}

void ItemCollection::Load(save::SaveFile<Record>& file) {
  file_ = &file;
  held_ = file.CacheData();
  file.Live = [this](Record& record) { record = held_; };
}

bool ItemCollection::Has(ItemName item) const { return IsSet(Items, held_.Item, item); }
bool ItemCollection::Has(Enchant enchant) const { return IsSet(Enchants, held_.Enchant, enchant); }
bool ItemCollection::Gain(ItemName item) { return Set(Items, held_.Item, item); }
bool ItemCollection::Gain(Enchant enchant) { return Set(Enchants, held_.Enchant, enchant); }

void ItemCollection::OnGainItem(const ItemData& item) {
  bool isNew = Gain(item.ItemName());
  for (const Enchant enchant : item.Gifts()) isNew |= enchant != Enchant::NONE && Gain(enchant);
  Save(isNew);
}

void ItemCollection::OnGainItem(ItemName item, Enchant enchant) {
  const bool isNewItem = Gain(item);
  const bool isNewEnchant = Gain(enchant);
  Save(isNewItem || isNewEnchant);
}

void ItemCollection::Save(bool isNew) {
  if (isNew && file_) file_->Save();
}

}  // namespace game::player
