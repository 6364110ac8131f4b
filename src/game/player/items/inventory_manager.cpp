#include "inventory_manager.h"

#include <algorithm>

#include "game/names/enchant.h"
#include "game/names/item_name.h"
#include "game/player/model/bun_nage_catch_timer.h"

namespace game::player {

namespace {

constexpr int kLength = ITEM_BOX_LENGTH;

template <class Test>
int IndexOf(const std::array<ItemBox, ITEM_BOX_LENGTH>& boxes, Test test) {
  const auto found = std::ranges::find_if(boxes, test);
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

}  // namespace

void ItemBox::Remove() {
  ItemData.Remove();
  EquipState = EquipState::NONE;
}

InventoryManager::InventoryManager(const DataRoot& data) : data_(data) {
  Exchange.OnReady.To<&InventoryManager::AfterExchange>(*this);
}

int InventoryManager::FindIndex(EquipState state) const {
  return IndexOf(ItemBox, [&](const auto& box) { return box.IsFill() && box.EquipState == state; });
}

int InventoryManager::InHandIndex() const { return std::max(FindIndex(EquipState::MAIN), 0); }

int InventoryManager::ReadyIndex() const { return FindIndex(EquipState::SUB); }

int InventoryManager::FindEmpty() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.IsEmpty(); });
}

int InventoryManager::FindEquipment() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.ItemData.IsEquipment(); });
}

int InventoryManager::FindIndex(ItemName itemName) const {
  if (itemName == ItemName::NONE) return -1;
  return IndexOf(ItemBox, [&](const auto& box) { return box.IsUnlocked && box.ItemData.ItemName() == itemName; });
}

bool InventoryManager::Has(Enchant enchant) const {
  if (enchant == Enchant::NONE) return false;
  return IndexOf(ItemBox,
                 [&](const auto& box) { return box.IsUnlocked && box.IsFill() && box.ItemData.Has(enchant); }) >= 0;
}

int InventoryManager::CountItems() const {
  return static_cast<int>(
      std::ranges::count_if(ItemBox, [](const auto& box) { return box.IsUnlocked && box.IsFill(); }));
}

int InventoryManager::CountBoxes() const {
  return static_cast<int>(std::ranges::count(ItemBox, true, &ItemBox::IsUnlocked));
}

void InventoryManager::ClearState(EquipState state) {
  for (auto& box : ItemBox) {
    if (box.EquipState == state) box.EquipState = EquipState::NONE;
  }
}

void InventoryManager::TakeInHand(int index) {
  ClearState(EquipState::MAIN);
  At(index).EquipState = EquipState::MAIN;
  OnInHandChange();
}

void InventoryManager::HoldReady(int index) {
  ClearState(EquipState::SUB);
  At(index).EquipState = EquipState::SUB;
  OnReadyChange();
}

void InventoryManager::PutReadyAway() {
  ClearState(EquipState::SUB);
  OnReadyChange();
}

Equipped InventoryManager::Equip(int index) {
  const int main = InHandIndex();
  const int sub = ReadyIndex();
  if (At(main).ItemData.ItemName() == ItemName::USAGI_SLIME || index < 0 || index >= kLength) return Equipped::REFUSED;
  if (!At(index).IsUnlocked || !At(index).ItemData.IsEquipment() || (index == main && sub < 0))
    return Equipped::REFUSED;
  if (index == main) {
    PutReadyAway();
    TakeInHand(sub);
    return Equipped::CHANGED;
  }
  if (index == sub) {
    PutReadyAway();
    return Equipped::CHANGED;
  }
  HoldReady(main);
  TakeInHand(index);
  return Equipped::MAIN;
}

Taken InventoryManager::TakeItem(const ItemData& item, const BunNageCatchTimer& bunNageCatch) {
  const int index = FindEmpty();
  if (!item.Exist() || index < 0) return Taken::NOTHING;
  const int main = InHandIndex();
  const bool slime = At(main).ItemData.ItemName() == ItemName::USAGI_SLIME && item.IsEquipment();
  const bool caught = bunNageCatch.CanCatch(item);
  At(index).ItemData = item;
  OnTakeItem(index);
  if (slime || caught) {
    ClearState(EquipState::SUB);
    ClearState(EquipState::MAIN);
    if (!slime) HoldReady(main);
    TakeInHand(index);
    return slime ? Taken::SLIME_REPLACED : Taken::CAUGHT_BACK;
  }
  if (At(index).ItemData.IsEquipment() && ReadyIndex() < 0) HoldReady(index);
  return Taken::ITEM;
}

bool InventoryManager::CanThrow(int index) const {
  return index >= 0 && index < kLength && index != InHandIndex() && At(index).IsFill();
}

bool InventoryManager::ThrowItem(int index) {
  if (!CanThrow(index)) return false;
  if (index == ReadyIndex()) PutReadyAway();
  At(index).Remove();
  OnThrowItem();
  return true;
}

void InventoryManager::Eat(int index) {
  if (index < 0 || index >= kLength || !At(index).ItemData.IsFood()) return;
  eatBefore_ = InHand().ItemData;
  eatenFood_ = At(index).ItemData;
  At(index).Remove();
  OnEat();
}

bool InventoryManager::Digest(const ItemData& item, std::span<const int> absorbRespawnIDs) {
  return InHand().ItemData.Devour(item, absorbRespawnIDs, data_);
}

bool InventoryManager::LoseInHand() {
  const int main = InHandIndex();
  const int sub = ReadyIndex();
  if (sub < 0) return false;
  PutReadyAway();
  TakeInHand(sub);
  At(main).Remove();
  return true;
}

bool InventoryManager::UnlockBox() {
  const auto box = std::ranges::find(ItemBox, false, &ItemBox::IsUnlocked);
  if (box == ItemBox.end()) return false;
  box->IsUnlocked = true;
  return true;
}

void InventoryManager::Open() {
  if (isOpen_) return;
  isOpen_ = true;
  wasFull_ = !HasRoom();
  OnOpenChange();
}

void InventoryManager::Close() {
  if (!isOpen_) return;
  isOpen_ = false;
  OnOpenChange();
}

bool InventoryManager::StartExchange() { return ReadyIndex() >= 0 && Exchange.Start(); }

void InventoryManager::AfterExchange() {
  const int main = InHandIndex();
  const int sub = ReadyIndex();
  if (sub < 0 || At(main).ItemData.HP() <= 0) return;  // gone in the meantime, or he has fallen
  ClearState(EquipState::SUB);
  TakeInHand(sub);
  HoldReady(main);
  OnExchange();
}

}  // namespace game::player
