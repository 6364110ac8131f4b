// How the order of the bag, the story and death change what the player carries.

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/core/data_asset_root.h"
#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/names/stage.h"
#include "item_box.h"

namespace game::player {

/// Sorts the box `from` and all behind it by the worth of their items, the highest first. Items with a worth below 0
/// stay behind them; the place of the first one is returned.
template <class Worth>
int Inventory::SortBy(int from, Worth worth) {
  for (; from < kBagSlots; ++from) {
    int best = -1;
    int most = -1;
    for (int i = from; i < kBagSlots; ++i) {
      const int value = At(i).HasItem() ? worth(At(i).ItemData, i) : -1;
      if (value <= most) continue;
      most = value;
      best = i;
    }
    if (best < 0) break;
    std::swap(At(from), At(best));
  }
  return from;
}

/// Both weapons that he bears come first, then those that have eaten most, then the food that heals most.
void Inventory::Sort() {
  std::swap(At(0), InHand());
  const int ready = ReadyIndex();
  if (ready >= 0) std::swap(At(1), At(ready));
  int next = ready >= 0 ? 2 : 1;
  next = SortBy(next, [](const ItemData& item, int) { return item.IsEquipment() ? item.CountEatenRespawnIDs() : -1; });
  next = SortBy(next, [](const ItemData& item, int) { return item.IsFood() ? item.HP() : -1; });
  // The last material comes first: so each sorting brings another one to the front.
  SortBy(next, [](const ItemData& item, int index) { return item.IsMaterial() ? index : -1; });
}

/// Another item in the hand, as worn and as sooty as the old one, but without its gifts and what it has eaten.
void Inventory::TurnInHandInto(ItemName itemName) {
  const ItemData old = InHand().ItemData;
  InHand().ItemData.Load(itemName, old.HP(), old.OverHeal(), old.Soot(), 0, {}, {}, data_);
  OnInHandTransform();
}

/// The link takes the place of all gifts that the living sword had.
bool Inventory::TurnIntoRabbitSword() {
  int last = -1;
  for (int i = 0; i < kBagSlots; ++i) {
    const ItemData old = At(i).ItemData;
    if (old.ItemName() != ItemName::USAGI_SWORD_ALIVE) continue;
    At(i).ItemData.Load(ItemName::USAGI_SWORD_BUNNY, old.HP(), old.OverHeal(), old.Soot(), old.RespawnID(),
                        old.EatenRespawnIDs(), {Gift::USAGI_LINK}, data_);
    last = i;
  }
  if (last < 0) return false;
  // What he had in his hand until then takes the place of the sword.
  std::swap(InHand().EquipState, At(last).EquipState);
  OnInHandTransform();
  return true;
}

/// A sword full of gifts gets no mask. Then another sword with one lies at the monument in the void.
void Inventory::TurnIntoVoidSword() {
  const ItemData old = InHand().ItemData;
  if (old.ItemName() != ItemName::USAGI_SWORD_BUNNY) return;
  GiftList gifts = old.Gifts();
  if (const auto free = std::ranges::find(gifts, Gift::NONE); free != gifts.end()) *free = Gift::VOID_MASK;
  InHand().ItemData.Load(old.ItemName(), old.HP(), old.OverHeal(), old.Soot(), old.RespawnID(), old.EatenRespawnIDs(),
                         gifts, data_);
  OnInHandTransform();
}

void Inventory::TurnIntoBrokenSword() {
  if (InHand().ItemData.Kind().IS_SHELL) TurnInHandInto(ItemName::BROKEN_SWORD);
}

void Inventory::TurnIntoCarriedSword() {
  beforeCarrying_ = InHand().ItemData;
  TurnInHandInto(ItemName::CARRY_SWORD);
}

ItemData Inventory::Owned(const player::ItemBox& box) const {
  ItemData item = box.ItemData;
  if (item.ItemName() != ItemName::CARRY_SWORD) return item;
  const ItemData& own = beforeCarrying_;  // empty when an older version has saved the carried sword itself
  const ItemName name = own.Exists() ? own.ItemName() : ItemName::USAGI_SWORD_BUNNY;
  item.Load(name, item.HP(), item.OverHeal(), item.Soot(), own.RespawnID(), own.EatenRespawnIDs(), own.Gifts(), data_);
  return item;
}

void Inventory::RevertCarriedSword() {
  const bool isMain = InHand().ItemData.ItemName() == ItemName::CARRY_SWORD;
  for (auto& box : ItemBox) box.ItemData = Owned(box);
  if (isMain) OnInHandTransform();
}

void Inventory::LoseItems(bool killedBySoot, StageCategory stageCategory, int mostItems) {
  lostItems_.clear();
  const int inHand = InHandIndex();
  if (!killedBySoot || At(inHand).ItemData.ItemName() == ItemName::USAGI_SLIME ||
      stageCategory == StageCategory::VOID)  // a death there leads home: he could not pick them up
    return;
  for (int i = kBagSlots - 1; i >= 0 && std::ssize(lostItems_) < mostItems; --i) {
    if (At(i).IsEmpty() || At(i).ItemData.Soot() <= 0) continue;
    lostItems_.push_back(At(i).ItemData);
    if (i == inHand) lostItems_.back().HP(1, At(i).ItemData.OverHeal());  // he has died with it: it has no HP left
    At(i).ItemData.Remove();
  }
  if (lostItems_.empty()) return;
  for (auto& box : ItemBox) box.EquipState = EquipState::NONE;  // the clean weapon that he bore stays, but worn out
  TakeFirstWeapon();
  InHand().ItemData.HP(0, InHand().ItemData.OverHeal());  // the HP of the player, who is dead until he gets up
}

/// Whoever has no weapon left fights as a slime, which is full of soot.
void Inventory::TakeFirstWeapon() {
  int inHand = FindEquipment();
  if (inHand < 0) {
    inHand = std::max(FindEmpty(), 0);  // there is room where his last weapon was, but for a damaged file
    At(inHand).ItemData.Load(ItemName::USAGI_SLIME, data_.ItemOf(ItemName::USAGI_SLIME).HP_MAX, 0, 100, 0, {}, {},
                             data_);
  }
  At(inHand).EquipState = EquipState::MAIN;
}

void Inventory::Load() {
  lostItems_.clear();
  for (auto& box : ItemBox) box.IsUnlocked |= box.HasItem();  // from now on, a locked box is empty
  const int inHand = FindIndex(EquipState::MAIN);
  const int ready = FindIndex(EquipState::SUB);
  for (auto& box : ItemBox) box.EquipState = EquipState::NONE;
  if (ready >= 0 && At(ready).ItemData.IsEquipment()) At(ready).EquipState = EquipState::SUB;
  if (inHand >= 0 && At(inHand).ItemData.IsEquipment()) {
    At(inHand).EquipState = EquipState::MAIN;
  } else {
    TakeFirstWeapon();
  }
}

}  // namespace game::player
