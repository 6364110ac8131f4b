#include "inventory_manager.h"

#include <algorithm>

#include "game/player/model/bun_nage_catch_timer.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory {

using ENUM::EquipState;
using ENUM::ItemName;
using GenericUtility::ItemData;

namespace {

constexpr int kLength = STATIC::ITEM_BOX_LENGTH;

template <class Test>
int IndexOf(const std::array<ItemBox, STATIC::ITEM_BOX_LENGTH>& boxes, Test test) {
  const auto found = std::ranges::find_if(boxes, test);
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

}  // namespace

void ItemBox::ToRemove() {
  ItemData.ToRemove();
  EquipState = EquipState::NONE;
}

InventoryManager::InventoryManager(const DataAsset::Root& data) : data_(data) {
  Exchange.OnExcute.To<&InventoryManager::Event_Exchange>(*this);
}

int InventoryManager::FindIndex(EquipState state) const {
  return IndexOf(ItemBox, [&](const auto& box) { return box.IsFill() && box.EquipState == state; });
}

int InventoryManager::ItemBox_Index_MAIN() const { return std::max(FindIndex(EquipState::MAIN), 0); }

int InventoryManager::ItemBox_Index_SUB() const { return FindIndex(EquipState::SUB); }

int InventoryManager::FindEmpty() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.IsEmpty(); });
}

int InventoryManager::FindEquipment() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.ItemData.IsEquipment(); });
}

int InventoryManager::ItemBox_FindIndex(ItemName itemName) const {
  if (itemName == ItemName::NONE) return -1;
  return IndexOf(ItemBox, [&](const auto& box) { return box.IsUnlocked && box.ItemData.ItemName() == itemName; });
}

bool InventoryManager::ItemBox_Has(ENUM::Enchant enchant) const {
  if (enchant == ENUM::Enchant::NONE) return false;
  return IndexOf(ItemBox,
                 [&](const auto& box) { return box.IsUnlocked && box.IsFill() && box.ItemData.ToHas(enchant); }) >= 0;
}

int InventoryManager::ItemBox_HasItem() const {
  return static_cast<int>(
      std::ranges::count_if(ItemBox, [](const auto& box) { return box.IsUnlocked && box.IsFill(); }));
}

int InventoryManager::ItemBox_HasBox() const {
  return static_cast<int>(std::ranges::count(ItemBox, true, &Inventory::ItemBox::IsUnlocked));
}

void InventoryManager::ClearState(EquipState state) {
  for (auto& box : ItemBox) {
    if (box.EquipState == state) box.EquipState = EquipState::NONE;
  }
}

void InventoryManager::AttachMAIN(int index) {
  ClearState(EquipState::MAIN);
  At(index).EquipState = EquipState::MAIN;
  OnItemBox_UpdateMAIN();
}

void InventoryManager::AttachSUB(int index) {
  ClearState(EquipState::SUB);
  At(index).EquipState = EquipState::SUB;
  OnItemBox_UpdateSUB();
}

void InventoryManager::SetItemBox_DetachSUB() {
  ClearState(EquipState::SUB);
  OnItemBox_UpdateSUB();
}

Equipped InventoryManager::SetItemBox_Equip(int index) {
  const int main = ItemBox_Index_MAIN();
  const int sub = ItemBox_Index_SUB();
  if (At(main).ItemData.ItemName() == ItemName::USAGI_SLIME || index < 0 || index >= kLength) return Equipped::REFUSED;
  if (!At(index).IsUnlocked || !At(index).ItemData.IsEquipment() || (index == main && sub < 0))
    return Equipped::REFUSED;
  if (index == main) {
    SetItemBox_DetachSUB();
    AttachMAIN(sub);
    return Equipped::CHANGED;
  }
  if (index == sub) {
    SetItemBox_DetachSUB();
    return Equipped::CHANGED;
  }
  AttachSUB(main);
  AttachMAIN(index);
  return Equipped::MAIN;
}

Taken InventoryManager::SetItemBox_TakeItem(const ItemData& item,
                                            const BunNageCatchTimer::BunNageCatchTimer& bunNageCatch) {
  const int index = FindEmpty();
  if (!item.Exist() || index < 0) return Taken::NOTHING;
  const int main = ItemBox_Index_MAIN();
  const bool slime = At(main).ItemData.ItemName() == ItemName::USAGI_SLIME && item.IsEquipment();
  const bool caught = bunNageCatch.GetAvailableCatch(item);
  At(index).ItemData = item;
  OnItemBox_TakeItem(index);
  if (slime || caught) {
    ClearState(EquipState::SUB);
    ClearState(EquipState::MAIN);
    if (!slime) AttachSUB(main);
    AttachMAIN(index);
    return slime ? Taken::SLIME_REPLACED : Taken::CAUGHT_BACK;
  }
  if (At(index).ItemData.IsEquipment() && ItemBox_Index_SUB() < 0) AttachSUB(index);
  return Taken::ITEM;
}

bool InventoryManager::ItemBox_IsAvailable_ThrowItem(int index) const {
  return index >= 0 && index < kLength && index != ItemBox_Index_MAIN() && At(index).IsFill();
}

bool InventoryManager::SetItemBox_ThrowItem(int index) {
  if (!ItemBox_IsAvailable_ThrowItem(index)) return false;
  if (index == ItemBox_Index_SUB()) SetItemBox_DetachSUB();
  At(index).ToRemove();
  OnItemBox_ThrowItem();
  return true;
}

void InventoryManager::SetItemBox_EatFood(int index) {
  if (index < 0 || index >= kLength || !At(index).ItemData.IsFood()) return;
  eatBefore_ = ItemBox_MAIN().ItemData;
  eatedFood_ = At(index).ItemData;
  At(index).ToRemove();
  OnItemBox_EatFood();
}

bool InventoryManager::SetItemBox_EatToDigest(const ItemData& item, std::span<const int> absorbRespawnIDs) {
  return ItemBox_MAIN().ItemData.ToEat(item, absorbRespawnIDs, data_);
}

bool InventoryManager::SetItemBox_BunNageForceRemove() {
  const int main = ItemBox_Index_MAIN();
  const int sub = ItemBox_Index_SUB();
  if (sub < 0) return false;
  SetItemBox_DetachSUB();
  AttachMAIN(sub);
  At(main).ToRemove();
  return true;
}

bool InventoryManager::SetItemBox_Unlock() {
  const auto box = std::ranges::find(ItemBox, false, &Inventory::ItemBox::IsUnlocked);
  if (box == ItemBox.end()) return false;
  box->IsUnlocked = true;
  return true;
}

void InventoryManager::SetStates_Open() {
  if (isOpen_) return;
  isOpen_ = true;
  wasFull_ = !ItemBox_IsAvailable_TakeItem();
  OnStates_UpdateStates();
}

void InventoryManager::SetStates_Close() {
  if (!isOpen_) return;
  isOpen_ = false;
  OnStates_UpdateStates();
}

bool InventoryManager::SetExchange_StartTimer() { return ItemBox_Index_SUB() >= 0 && Exchange.Start(); }

void InventoryManager::Event_Exchange() {
  const int main = ItemBox_Index_MAIN();
  const int sub = ItemBox_Index_SUB();
  if (sub < 0 || At(main).ItemData.HP() <= 0) return;  // gone in the meantime, or he has fallen
  ClearState(EquipState::SUB);
  AttachMAIN(sub);
  AttachSUB(main);
  OnItemBox_Exchange();
}

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory
