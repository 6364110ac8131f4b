#include "inventory.h"

#include <algorithm>

#include "game/names/gift.h"
#include "game/player/logic/catch_timer.h"

namespace game::player {

namespace {

constexpr int kLength = kBagSlots;

template <class Test>
int IndexOf(const std::array<ItemBox, kBagSlots>& boxes, Test test) {
  const auto found = std::ranges::find_if(boxes, test);
  return found == boxes.end() ? -1 : static_cast<int>(found - boxes.begin());
}

}  // namespace

void ItemBox::Remove() {
  ItemData.Remove();
  EquipState = EquipState::NONE;
}

Inventory::Inventory(const DataRoot& data) : data_(data) { Exchange.OnReady.To<&Inventory::AfterExchange>(*this); }

int Inventory::FindIndex(EquipState state) const {
  return IndexOf(ItemBox, [&](const auto& box) { return box.HasItem() && box.EquipState == state; });
}

int Inventory::InHandIndex() const { return std::max(FindIndex(EquipState::MAIN), 0); }

int Inventory::ReadyIndex() const { return FindIndex(EquipState::SUB); }

int Inventory::FindEmpty() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.IsEmpty(); });
}

int Inventory::FindEquipment() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.ItemData.IsEquipment(); });
}

int Inventory::FindIndex(ItemName itemName) const {
  if (itemName == ItemName::NONE) return -1;
  return IndexOf(ItemBox, [&](const auto& box) { return box.IsUnlocked && box.ItemData.ItemName() == itemName; });
}

bool Inventory::Has(Gift gift) const {
  if (gift == Gift::NONE) return false;
  return IndexOf(ItemBox, [&](const auto& box) { return box.IsUnlocked && box.HasItem() && box.ItemData.Has(gift); }) >=
         0;
}

int Inventory::CountItems() const {
  return static_cast<int>(
      std::ranges::count_if(ItemBox, [](const auto& box) { return box.IsUnlocked && box.HasItem(); }));
}

int Inventory::CountBoxes() const { return static_cast<int>(std::ranges::count(ItemBox, true, &ItemBox::IsUnlocked)); }

void Inventory::ClearState(EquipState state) {
  for (auto& box : ItemBox) {
    if (box.EquipState == state) box.EquipState = EquipState::NONE;
  }
}

void Inventory::TakeInHand(int index) {
  ClearState(EquipState::MAIN);
  At(index).EquipState = EquipState::MAIN;
  OnInHandChange();
}

void Inventory::HoldReady(int index) {
  ClearState(EquipState::SUB);
  At(index).EquipState = EquipState::SUB;
  OnReadyChange();
}

void Inventory::PutReadyAway() {
  ClearState(EquipState::SUB);
  OnReadyChange();
}

Equipped Inventory::Equip(int index) {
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

Taken Inventory::TakeItem(const ItemData& item, const CatchTimer& catchTimer) {
  const int index = FindEmpty();
  if (!item.Exists() || index < 0) return Taken::NOTHING;
  const int main = InHandIndex();
  const bool slime = At(main).ItemData.ItemName() == ItemName::USAGI_SLIME && item.IsEquipment();
  const bool caught = catchTimer.CanCatch(item);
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

bool Inventory::CanThrow(int index) const {
  return index >= 0 && index < kLength && index != InHandIndex() && At(index).HasItem();
}

bool Inventory::ThrowItem(int index) {
  if (!CanThrow(index)) return false;
  if (index == ReadyIndex()) PutReadyAway();
  At(index).Remove();
  OnThrowItem();
  return true;
}

void Inventory::Eat(int index) {
  if (index < 0 || index >= kLength || !At(index).ItemData.IsFood()) return;
  weaponBeforeMeal_ = InHand().ItemData;
  eatenFood_ = At(index).ItemData;
  At(index).Remove();
  OnEat();
}

bool Inventory::FeedInHand(const ItemData& item, std::span<const int> absorbRespawnIDs) {
  return InHand().ItemData.Devour(item, absorbRespawnIDs, data_);
}

bool Inventory::LoseInHand() {
  const int main = InHandIndex();
  const int sub = ReadyIndex();
  if (sub < 0) return false;
  PutReadyAway();
  TakeInHand(sub);
  At(main).Remove();
  return true;
}

bool Inventory::UnlockBox() {
  const auto box = std::ranges::find(ItemBox, false, &ItemBox::IsUnlocked);
  if (box == ItemBox.end()) return false;
  box->IsUnlocked = true;
  return true;
}

void Inventory::Open() {
  if (isOpen_) return;
  isOpen_ = true;
  OnOpenChange();
}

void Inventory::Close() {
  if (!isOpen_) return;
  isOpen_ = false;
  OnOpenChange();
}

bool Inventory::StartExchange() { return ReadyIndex() >= 0 && Exchange.Start(); }

void Inventory::AfterExchange() {
  const int main = InHandIndex();
  const int sub = ReadyIndex();
  if (sub < 0 || At(main).ItemData.HP() <= 0) return;  // gone in the meantime, or he has fallen
  ClearState(EquipState::SUB);
  TakeInHand(sub);
  HoldReady(main);
  OnExchange();
}

}  // namespace game::player
