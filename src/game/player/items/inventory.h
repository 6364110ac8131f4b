#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/event.h"
#include "exchange.h"
#include "game/core/item_data.h"
#include "game/forward.h"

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
  static constexpr float kOpenTime = 0.48f;

  engine::Event<> OnLoad;
  engine::Event<> OnInHandChange;
  engine::Event<> OnReadyChange;
  engine::Event<int> OnTakeItem;
  engine::Event<> OnThrowItem;
  engine::Event<> OnEat;
  engine::Event<> OnInHandReplace;  ///< the weapon in the hand has become another: he is loaded anew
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
  int CountItems() const;  ///< how many items
  int CountBoxes() const;  ///< how many places
  bool CanUnlockBox() const { return CountBoxes() < kBagSlots; }
  bool HasRoom() const { return FindEmpty() >= 0; }
  bool CanThrow(int index) const;

  Equipped Equip(int index);  ///< a tap on a box
  Taken TakeItem(const ItemData& item, const CatchTimer& catchTimer);
  bool ThrowItem(int index);  ///< it leaves the bag; the caller has put it on the stage
  void Eat(int index);
  void PutReadyAway();
  bool LoseInHand();  ///< the weapon flies out of the hand, and the other one takes its place
  bool UnlockBox();
  void Sort();
  void RemoveRabbitPunch();

  bool Digest(const ItemData& item, std::span<const int> absorbRespawnIDs);
  void ReloadInHand() { OnInHandChange(); }
  const ItemData& WeaponBeforeMeal() const { return eatBefore_; }  ///< the weapon, before the meal
  const ItemData& EatenFood() const { return eatenFood_; }

  // What becomes of the weapon in the hand.
  bool TurnIntoRabbitSword();
  void TurnIntoVoidSword();
  void TurnIntoBrokenSword();
  void TurnIntoCarriedSword();
  void RevertCarriedSword();

  bool StartExchange();
  void Open();
  void Close();
  bool IsOpen() const { return isOpen_; }
  bool HasMadeRoom() const { return wasFull_ && HasRoom(); }  ///< since it was opened

  void Load();  ///< whatever was stored, one weapon is in the hand and at most one at the ready

  /// He loses all that is sooty, when a sooty monster has killed him, and if so many more things can lie on the ground:
  /// there is no place for the rest but his bag.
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
  void Rewrite(player::ItemBox& box, ItemName itemName, bool keepGifts);
  void AfterExchange();

  const DataRoot& data_;
  ItemData eatBefore_;
  ItemData eatenFood_;
  std::vector<ItemData> lostItem_;
  bool isOpen_ = false;
  bool wasFull_ = false;
};

}  // namespace game::player
