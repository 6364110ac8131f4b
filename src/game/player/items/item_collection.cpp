#include "item_collection.h"

#include <algorithm>

#include "game/core/kinds.h"
#include "game/names/gift.h"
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

ItemCollection::ItemCollection() : Items(WeaponBook()), Gifts(GiftBook()) {}

void ItemCollection::Load(save::SaveFile<Record>& file) {
  file_ = &file;
  held_ = file.CacheData();
  file.FillIn = [this](Record& record) { record = held_; };
}

bool ItemCollection::Has(ItemName item) const { return IsSet(Items, held_.Item, item); }
bool ItemCollection::Has(Gift gift) const { return IsSet(Gifts, held_.Enchant, gift); }
bool ItemCollection::Gain(ItemName item) { return Set(Items, held_.Item, item); }
bool ItemCollection::Gain(Gift gift) { return Set(Gifts, held_.Enchant, gift); }

void ItemCollection::OnGainItem(const ItemData& item) {
  bool isNew = Gain(item.ItemName());
  for (const Gift gift : item.Gifts()) isNew |= gift != Gift::NONE && Gain(gift);
  Save(isNew);
}

void ItemCollection::OnGainItem(ItemName item, Gift gift) {
  const bool isNewItem = Gain(item);
  const bool isNewGift = Gain(gift);
  Save(isNewItem || isNewGift);
}

void ItemCollection::Save(bool isNew) {
  if (isNew && file_) file_->Save();
}

}  // namespace game::player
