#pragma once

#include <array>
#include <span>
#include <vector>

#include "exchange.h"
#include "game/core/item_data.h"
#include "game/names/item_name.h"
#include "game/player/logic/player_parts.h"

namespace game::player {

/// A place for an item that the player carries.
struct ItemBox {
  game::ItemData ItemData;
  game::EquipState EquipState{};
  bool IsUnlocked = false;

  bool HasItem() const { return ItemData.Exists(); }
  bool IsEmpty() const { return !HasItem(); }
  void Remove();
};

enum class Equipped { REFUSED, MAIN, CHANGED };
enum class Taken { NOTHING, ITEM, SLIME_REPLACED, CAUGHT_BACK };

/// What the player carries: a weapon in the hand (MAIN), perhaps another at the ready (SUB), and the rest in the bag.
class Inventory {
 public:
  static constexpr float kOpenTime = 0.48f;  ///< how long its button is held

  engine::Event<> OnLoad;
  engine::Event<> OnInHandChange;
  engine::Event<> OnReadyChange;
  engine::Event<int> OnTakeItem;
  engine::Event<> OnThrowItem;
  engine::Event<> OnEat;
  engine::Event<> OnInHandTransform;  ///< the weapon in the hand was turned into another one
  engine::Event<> OnExchange;
  engine::Event<> OnOpenChange;

  explicit Inventory(const DataRoot& data);

  std::array<player::ItemBox, kBagSlots> ItemBox;
  player::Exchange Exchange;

  int InHandIndex() const;  ///< 0 when nothing is marked
  int ReadyIndex() const;   ///< -1 when there is none
  player::ItemBox& InHand() { return At(InHandIndex()); }
  const player::ItemBox& InHand() const { return At(InHandIndex()); }

  int FindIndex(ItemName itemName) const;  ///< -1 when he has none
  bool Has(ItemName itemName) const { return FindIndex(itemName) >= 0; }
  bool Has(Gift gift) const;
  int CountItems() const;
  int CountBoxes() const;
  bool CanUnlockBox() const { return CountBoxes() < kBagSlots; }
  bool HasRoom() const { return FindEmpty() >= 0; }
  bool CanThrow(int index) const;

  Equipped Equip(int index);  ///< what a tap on a box does: it is taken in hand, or put away
  Taken TakeItem(const ItemData& item, const CatchTimer& catchTimer);
  bool ThrowItem(int index);  ///< it leaves the bag; the caller has put it on the stage
  void Eat(int index);
  void PutReadyAway();
  bool LoseInHand();  ///< the weapon flies out of the hand, and the other one takes its place
  bool UnlockBox();
  void Sort();
  void RemoveSlime();

  bool FeedInHand(const ItemData& food, std::span<const int> absorbedIDs);
  void ReloadInHand() { OnInHandChange(); }
  const ItemData& WeaponBeforeMeal() const { return weaponBeforeMeal_; }
  const ItemData& EatenFood() const { return eatenFood_; }

  // What becomes of the weapon in the hand.
  bool TurnIntoRabbitSword();
  void TurnIntoVoidSword();
  void TurnIntoBrokenSword();
  void TurnIntoCarriedSword();
  void RevertCarriedSword();
  ItemData Owned(const player::ItemBox& box) const;  ///< the void's sword stands for his own weapon

  bool StartExchange();
  void Open();
  void Close();
  bool IsOpen() const { return isOpen_; }

  void Load();  ///< whatever was stored, one weapon is in the hand and at most one at the ready

  /// When a sooty monster has killed him, the sooty things fall out of his bag, as many as there is room for.
  void LoseItems(bool killedBySootyMonster, StageCategory stageCategory, int mostItems);
  const std::vector<ItemData>& LostItems() const { return lostItem_; }

 private:
  player::ItemBox& At(int index) { return ItemBox[static_cast<std::size_t>(index)]; }
  const player::ItemBox& At(int index) const { return ItemBox[static_cast<std::size_t>(index)]; }
  int FindIndex(EquipState state) const;
  int FindEmpty() const;
  int FindEquipment() const;

  void ClearState(EquipState state);
  void AttachFirst();
  void TakeInHand(int index);
  void HoldReady(int index);
  void Swap(int a, int b);
  template <class Worth>
  int SortBy(int from, Worth worth);
  void Rewrite(ItemName itemName);
  void AfterExchange();

  const DataRoot& data_;
  ItemData beforeCarrying_;
  ItemData weaponBeforeMeal_;
  ItemData eatenFood_;
  std::vector<ItemData> lostItem_;
  bool isOpen_ = false;
};

}  // namespace game::player
