// How the order of the bag, the story and death change what the player carries.

#include <algorithm>

#include "game/core/data_asset_root.h"
#include "inventory_manager.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory {

using ENUM::Enchant;
using ENUM::EquipState;
using ENUM::ItemName;
using GenericUtility::ItemData;

void InventoryManager::Swap(int a, int b) {
  if (a == b || !At(a).IsUnlocked || !At(b).IsUnlocked) return;
  std::swap(At(a).ItemData, At(b).ItemData);
  std::swap(At(a).EquipState, At(b).EquipState);
}

/// Puts the worthiest of the boxes from one on first, then the next one; what is worth less than 0 stays behind.
template <class Worth>
int InventoryManager::SortBy(int from, Worth worth) {
  for (; from < STATIC::ITEM_BOX_LENGTH; ++from) {
    int best = -1;
    int most = -1;
    for (int i = from; i < STATIC::ITEM_BOX_LENGTH; ++i) {
      const int value = At(i).IsUnlocked && At(i).IsFill() ? worth(At(i).ItemData, i) : -1;
      if (value <= most) continue;
      most = value;
      best = i;
    }
    if (best < 0) break;
    Swap(from, best);
  }
  return from;
}

void InventoryManager::SetSortItemBox() {
  Swap(0, ItemBox_Index_MAIN());
  const int sub = ItemBox_Index_SUB();
  if (sub >= 0) Swap(1, sub);
  int next = sub >= 0 ? 2 : 1;
  next =
      SortBy(next, [](const ItemData& item, int) { return item.IsEquipment() ? item.ToCount_EatedRespawnID() : -1; });
  next = SortBy(next, [](const ItemData& item, int) { return item.IsFood() ? item.HP() : -1; });
  SortBy(next, [](const ItemData& item, int index) { return item.IsMaterial() ? index : -1; });
}

void InventoryManager::SetRemove_UsagiPunch() {
  for (auto& box : ItemBox) {
    if (box.IsUnlocked && box.ItemData.ItemName() == ItemName::USAGI_SLIME) box.ToRemove();
  }
}

/// Another item in the same box, as worn and as sooty as the old one.
void InventoryManager::Rewrite(Inventory::ItemBox& box, ItemName itemName, bool keepGifts) {
  const ItemData old = box.ItemData;
  if (keepGifts) {
    box.ItemData.Load(itemName, old.HP(), old.OverHeal(), old.CountSoot(), old.ThisRespawnID(), old.EatedRespawnID(),
                      old.IntEnchants(), data_);
  } else {
    box.ItemData.Load(itemName, old.HP(), old.OverHeal(), old.CountSoot(), 0, {}, {}, data_);
  }
}

bool InventoryManager::SetItemBox_ReplaceMainEquipToUsagiSword() {
  int last = -1;
  for (int i = 0; i < STATIC::ITEM_BOX_LENGTH; ++i) {
    const ItemData old = At(i).ItemData;
    if (old.ItemName() != ItemName::USAGI_SWORD_ALIVE) continue;
    At(i).ItemData.Load(ItemName::USAGI_SWORD_BUNNY, old.HP(), old.OverHeal(), old.CountSoot(), old.ThisRespawnID(),
                        old.EatedRespawnID(), {Enchant::USAGI_LINK}, data_);
    last = i;
  }
  if (last < 0) return false;
  // What he had in his hand until then takes the place of the sword.
  if (const int main = ItemBox_Index_MAIN(); main != last) std::swap(At(main).EquipState, At(last).EquipState);
  At(last).EquipState = EquipState::MAIN;
  OnItemBox_ReplaceMAIN();
  return true;
}

void InventoryManager::SetItemBox_ReplaceMainEquipToVoidSword() {
  const ItemData old = ItemBox_MAIN().ItemData;
  if (old.ItemName() != ItemName::USAGI_SWORD_BUNNY) return;
  ItemData::Enchants enchants = old.IntEnchants();
  if (const auto free = std::ranges::find(enchants, Enchant::NONE); free != enchants.end()) *free = Enchant::VOID_MASK;
  ItemBox_MAIN().ItemData.Load(old.ItemName(), old.HP(), old.OverHeal(), old.CountSoot(), old.ThisRespawnID(),
                               old.EatedRespawnID(), enchants, data_);
  OnItemBox_ReplaceMAIN();
}

void InventoryManager::SetItemBox_ReplaceMainEquipToBrokenSword() {
  switch (ItemBox_MAIN().ItemData.ItemName()) {
    case ItemName::SHELL_SWORD:
    case ItemName::SHELL_BLADE:
    case ItemName::SHELL_LANCE:
    case ItemName::SHELL_MAGRO: break;
    default: return;
  }
  Rewrite(ItemBox_MAIN(), ItemName::BROKEN_SWORD, false);
  OnItemBox_ReplaceMAIN();
}

void InventoryManager::SetItemBox_ReplaceMainEquipToCarrySword() {
  Rewrite(ItemBox_MAIN(), ItemName::CARRY_SWORD, false);
  OnItemBox_ReplaceMAIN();
}

void InventoryManager::SetItemBox_RevertCarrySword() {
  const bool isMain = ItemBox_MAIN().ItemData.ItemName() == ItemName::CARRY_SWORD;
  for (auto& box : ItemBox) {
    if (box.ItemData.ItemName() == ItemName::CARRY_SWORD) Rewrite(box, ItemName::USAGI_SWORD_BUNNY, true);
  }
  if (isMain) OnItemBox_ReplaceMAIN();
}

void InventoryManager::SetItemBox_DeadLost_Excute(bool killedBySootyMonster, ENUM::StageCategory stageCategory,
                                                  int mostItems) {
  lostItem_.clear();
  const int main = ItemBox_Index_MAIN();
  if (!killedBySootyMonster || At(main).ItemData.ItemName() == ItemName::USAGI_SLIME ||
      stageCategory == ENUM::StageCategory::VOID)
    return;
  for (int i = STATIC::ITEM_BOX_LENGTH - 1; i >= 0 && std::ssize(lostItem_) < mostItems; --i) {
    if (At(i).IsEmpty() || At(i).ItemData.CountSoot() <= 0) continue;
    lostItem_.push_back(At(i).ItemData);
    if (i == main) lostItem_.back().SetHP(1, At(i).ItemData.OverHeal());
    At(i).ItemData.ToRemove();
  }
  if (lostItem_.empty()) return;
  for (auto& box : ItemBox) box.EquipState = EquipState::NONE;
  AttachFirst();
  ItemBox_MAIN().ItemData.SetHP(0, ItemBox_MAIN().ItemData.OverHeal());  // until he gets up
}

/// Who has no weapon fights with the slime.
void InventoryManager::AttachFirst() {
  int main = FindEquipment();
  if (main < 0) {
    main = std::max(FindEmpty(), 0);
    At(main).ItemData.Load(ItemName::USAGI_SLIME, data_.GetPlayer(ItemName::USAGI_SLIME).HP_MAX, 0, 100, 0, {}, {},
                           data_);
  }
  At(main).EquipState = EquipState::MAIN;
}

void InventoryManager::SetItemBox_Load() {
  lostItem_.clear();
  for (auto& box : ItemBox) box.IsUnlocked |= box.IsFill();
  const int main = FindIndex(EquipState::MAIN);
  const int sub = FindIndex(EquipState::SUB);
  for (auto& box : ItemBox) box.EquipState = EquipState::NONE;
  if (sub >= 0 && At(sub).ItemData.IsEquipment()) At(sub).EquipState = EquipState::SUB;
  if (main >= 0 && At(main).ItemData.IsEquipment()) {
    At(main).EquipState = EquipState::MAIN;
  } else {
    AttachFirst();
  }
  OnItemBox_Load();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory
