#include "item_collection.h"

#include <algorithm>

#include "game/core/item_data.h"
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

/// True when it was not set before.
template <class Name, class Flags>
bool Set(const std::vector<Name>& list, Flags& flags, Name name) {
  const Name* const found = Find(list, name);
  return found && !std::exchange(flags[static_cast<std::size_t>(found - list.data())], true);
}

}  // namespace

ItemCollection::ItemCollection() : Items(WeaponBook()), Gifts(GiftBook()) {}

void ItemCollection::Load(save::SaveFile<Record>& file) {
  file_ = &file;
  known_ = file.CacheData();
  file.FillIn = [this](Record& record) { record = known_; };
}

bool ItemCollection::Has(ItemName item) const { return IsSet(Items, known_.Item, item); }
bool ItemCollection::Has(Gift gift) const { return IsSet(Gifts, known_.Enchant, gift); }
bool ItemCollection::Gain(ItemName item) { return Set(Items, known_.Item, item); }
bool ItemCollection::Gain(Gift gift) { return Set(Gifts, known_.Enchant, gift); }

void ItemCollection::OnGainItem(const ItemData& item) {
  bool isNew = Gain(item.ItemName());
  for (const Gift gift : item.Gifts()) isNew |= gift != Gift::NONE && Gain(gift);
  SaveIf(isNew);
}

void ItemCollection::OnGainItem(ItemName item, Gift gift) {
  const bool isNewItem = Gain(item);
  const bool isNewGift = Gain(gift);
  SaveIf(isNewItem || isNewGift);
}

void ItemCollection::SaveIf(bool isNew) {
  if (isNew && file_) file_->Save();
}

}  // namespace game::player
