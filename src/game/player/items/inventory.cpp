#include "inventory.h"

#include <algorithm>

#include "game/names/gift.h"
#include "game/names/item_name.h"
#include "game/player/logic/catch_timer.h"
#include "item_box.h"

namespace game::player {

namespace {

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

Inventory::Inventory(const DataRoot& data)
    : ItemBox(Own(std::make_shared<std::array<player::ItemBox, kBagSlots>>())),
      data_(data),
      beforeCarrying_(Own(std::make_shared<ItemData>())),
      eatenFood_(Own(std::make_shared<ItemData>())) {
  grasp_.OnEnd.To<&Inventory::Exchange>(*this);
}

player::ItemBox& Inventory::At(int index) { return ItemBox[static_cast<std::size_t>(index)]; }
const player::ItemBox& Inventory::At(int index) const { return ItemBox[static_cast<std::size_t>(index)]; }
player::ItemBox& Inventory::InHand() { return At(InHandIndex()); }
const player::ItemBox& Inventory::InHand() const { return At(InHandIndex()); }

int Inventory::FindIndex(EquipState state) const {
  return IndexOf(ItemBox, [&](const auto& box) { return box.HasItem() && box.EquipState == state; });
}

int Inventory::InHandIndex() const { return std::max(FindIndex(EquipState::MAIN), 0); }

int Inventory::ReadyIndex() const { return FindIndex(EquipState::SUB); }

int Inventory::FindEmpty() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.IsUnlocked && box.IsEmpty(); });
}

int Inventory::FindEquipment() const {
  return IndexOf(ItemBox, [](const auto& box) { return box.ItemData.IsEquipment(); });
}

int Inventory::FindIndex(ItemName itemName) const {
  return IndexOf(ItemBox, [&](const auto& box) { return box.ItemData.ItemName() == itemName; });
}

bool Inventory::Has(Gift gift) const {
  return std::ranges::any_of(ItemBox, [gift](const auto& box) { return box.ItemData.Has(gift); });
}

int Inventory::CountItems() const { return static_cast<int>(std::ranges::count_if(ItemBox, &ItemBox::HasItem)); }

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
  const int inHand = InHandIndex();
  const int ready = ReadyIndex();
  // Only a weapon that he takes up replaces the slime.
  if (At(inHand).ItemData.ItemName() == ItemName::USAGI_SLIME) return Equipped::REFUSED;
  if (!At(index).ItemData.IsEquipment() || (index == inHand && ready < 0)) return Equipped::REFUSED;
  if (index == inHand) {
    PutReadyAway();
    TakeInHand(ready);
    return Equipped::PUT_AWAY;
  }
  if (index == ready) {
    PutReadyAway();
    return Equipped::PUT_AWAY;
  }
  HoldReady(inHand);
  TakeInHand(index);
  return Equipped::IN_HAND;
}

Taken Inventory::TakeItem(const ItemData& item, const CatchTimer& catchTimer) {
  const int index = FindEmpty();
  if (index < 0) return Taken::NOTHING;
  const int inHand = InHandIndex();
  At(index).ItemData = item;
  OnTakeItem(index);
  if (At(inHand).ItemData.ItemName() == ItemName::USAGI_SLIME && item.IsEquipment()) {
    TakeInHand(index);
    Lose(inHand);
    return Taken::SLIME_REPLACED;
  }
  if (catchTimer.CanCatch(item.ItemName())) {
    HoldReady(inHand);
    TakeInHand(index);
    return Taken::CAUGHT_BACK;
  }
  if (item.IsEquipment() && ReadyIndex() < 0) HoldReady(index);
  return Taken::ITEM;
}

bool Inventory::CanThrow(int index) const { return index != InHandIndex() && At(index).HasItem(); }

void Inventory::Lose(int index) {
  if (index == ReadyIndex()) PutReadyAway();
  At(index).Remove();
  OnLose(index);
}

void Inventory::Eat(int index) {
  if (!At(index).ItemData.IsFood()) return;
  eatenFood_ = At(index).ItemData;
  At(index).Remove();
  OnEat();
}

void Inventory::LoseInHand() {
  const int inHand = InHandIndex();
  const int ready = ReadyIndex();  // there is one: nobody throws his only weapon
  PutReadyAway();
  TakeInHand(ready);
  At(inHand).Remove();  // last: nobody who hears of the change finds an empty hand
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

void Inventory::StartExchange() {
  constexpr float kGrasp = 0.05f, kPause = 0.64f;
  if (ReadyIndex() < 0 || pause_.Enabled()) return;
  grasp_.Start(kGrasp);
  pause_.Start(kGrasp + kPause);
}

void Inventory::Exchange() {
  const int inHand = InHandIndex();
  const int ready = ReadyIndex();
  if (ready < 0 || At(inHand).ItemData.HP() <= 0) return;  // the other weapon is gone by now, or the player is dead
  TakeInHand(ready);
  HoldReady(inHand);
  OnExchange();
}

}  // namespace game::player
