// How the order of the bag, the story and death change what the player carries.

#include <algorithm>

#include "game/core/data_asset_item.h"
#include "game/names/stage.h"
#include "inventory.h"

namespace game::player {

void Inventory::Swap(int a, int b) {
  if (a == b || !At(a).IsUnlocked || !At(b).IsUnlocked) return;
  std::swap(At(a).ItemData, At(b).ItemData);
  std::swap(At(a).EquipState, At(b).EquipState);
}

/// Puts the worthiest of the boxes from one on first, then the next one; what is worth less than 0 stays behind.
template <class Worth>
int Inventory::SortBy(int from, Worth worth) {
  for (; from < kBagSlots; ++from) {
    int best = -1;
    int most = -1;
    for (int i = from; i < kBagSlots; ++i) {
      const int value = At(i).IsUnlocked && At(i).HasItem() ? worth(At(i).ItemData, i) : -1;
      if (value <= most) continue;
      most = value;
      best = i;
    }
    if (best < 0) break;
    Swap(from, best);
  }
  return from;
}

void Inventory::Sort() {
  Swap(0, InHandIndex());
  const int sub = ReadyIndex();
  if (sub >= 0) Swap(1, sub);
  int next = sub >= 0 ? 2 : 1;
  next = SortBy(next, [](const ItemData& item, int) { return item.IsEquipment() ? item.CountEatenRespawnIDs() : -1; });
  next = SortBy(next, [](const ItemData& item, int) { return item.IsFood() ? item.HP() : -1; });
  SortBy(next, [](const ItemData& item, int index) { return item.IsMaterial() ? index : -1; });
}

void Inventory::RemoveSlime() {
  for (auto& box : ItemBox) {
    if (box.IsUnlocked && box.ItemData.ItemName() == ItemName::USAGI_SLIME) box.Remove();
  }
}

/// Another item in the hand, as worn and as sooty as the old one.
void Inventory::Rewrite(ItemName itemName) {
  const ItemData old = InHand().ItemData;
  InHand().ItemData.Load(itemName, old.HP(), old.OverHeal(), old.Soot(), 0, {}, {}, data_);
  OnInHandTransform();
}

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
  if (const int main = InHandIndex(); main != last) std::swap(At(main).EquipState, At(last).EquipState);
  At(last).EquipState = EquipState::MAIN;
  OnInHandTransform();
  return true;
}

void Inventory::TurnIntoVoidSword() {
  const ItemData old = InHand().ItemData;
  if (old.ItemName() != ItemName::USAGI_SWORD_BUNNY) return;
  ItemData::GiftList gifts = old.Gifts();
  if (const auto free = std::ranges::find(gifts, Gift::NONE); free != gifts.end()) *free = Gift::VOID_MASK;
  InHand().ItemData.Load(old.ItemName(), old.HP(), old.OverHeal(), old.Soot(), old.RespawnID(), old.EatenRespawnIDs(),
                         gifts, data_);
  OnInHandTransform();
}

void Inventory::TurnIntoBrokenSword() {
  if (InHand().ItemData.Kind().IS_SHELL) Rewrite(ItemName::BROKEN_SWORD);
}

void Inventory::TurnIntoCarriedSword() {
  beforeCarrying_ = InHand().ItemData;
  Rewrite(ItemName::CARRY_SWORD);
}

ItemData Inventory::Owned(const player::ItemBox& box) const {
  ItemData item = box.ItemData;
  if (item.ItemName() != ItemName::CARRY_SWORD) return item;
  const ItemData& own = beforeCarrying_;  // nothing, where an earlier version has kept what he carried
  const ItemName name = own.Exists() ? own.ItemName() : ItemName::USAGI_SWORD_BUNNY;
  item.Load(name, item.HP(), item.OverHeal(), item.Soot(), own.RespawnID(), own.EatenRespawnIDs(), own.Gifts(), data_);
  return item;
}

void Inventory::RevertCarriedSword() {
  const bool isMain = InHand().ItemData.ItemName() == ItemName::CARRY_SWORD;
  for (auto& box : ItemBox) box.ItemData = Owned(box);
  if (isMain) OnInHandTransform();
}

void Inventory::LoseItems(bool killedBySootyMonster, StageCategory stageCategory, int mostItems) {
  lostItem_.clear();
  const int main = InHandIndex();
  if (!killedBySootyMonster || At(main).ItemData.ItemName() == ItemName::USAGI_SLIME ||
      stageCategory == StageCategory::VOID)
    return;
  for (int i = kBagSlots - 1; i >= 0 && std::ssize(lostItem_) < mostItems; --i) {
    if (At(i).IsEmpty() || At(i).ItemData.Soot() <= 0) continue;
    lostItem_.push_back(At(i).ItemData);
    if (i == main) lostItem_.back().HP(1, At(i).ItemData.OverHeal());
    At(i).ItemData.Remove();
  }
  if (lostItem_.empty()) return;
  for (auto& box : ItemBox) box.EquipState = EquipState::NONE;
  AttachFirst();
  InHand().ItemData.HP(0, InHand().ItemData.OverHeal());  // until he gets up
}

/// Who has no weapon fights with the slime.
void Inventory::AttachFirst() {
  int main = FindEquipment();
  if (main < 0) {
    main = std::max(FindEmpty(), 0);
    At(main).ItemData.Load(ItemName::USAGI_SLIME, data_.ItemOf(ItemName::USAGI_SLIME).HP_MAX, 0, 100, 0, {}, {}, data_);
  }
  At(main).EquipState = EquipState::MAIN;
}

void Inventory::Load() {
  lostItem_.clear();
  for (auto& box : ItemBox) box.IsUnlocked |= box.HasItem();
  const int main = FindIndex(EquipState::MAIN);
  const int sub = FindIndex(EquipState::SUB);
  for (auto& box : ItemBox) box.EquipState = EquipState::NONE;
  if (sub >= 0 && At(sub).ItemData.IsEquipment()) At(sub).EquipState = EquipState::SUB;
  if (main >= 0 && At(main).ItemData.IsEquipment()) {
    At(main).EquipState = EquipState::MAIN;
  } else {
    AttachFirst();
  }
  OnLoad();
}

}  // namespace game::player
