#pragma once

#include <array>
#include <vector>

#include "engine/count_timer.h"
#include "engine/owner.h"
#include "game/core/measures.h"
#include "game/forward.h"

namespace game::player {

struct ItemBox;

/// What a tap on a box has done: nothing, or its weapon is in the hand now, or no longer in the hand or at the ready.
enum class Equipped { REFUSED, IN_HAND, PUT_AWAY };

/// What came of taking up an item: it lies in the bag, it replaces the slime in the hand, or a thrown weapon is back.
enum class Taken { NOTHING, ITEM, SLIME_REPLACED, CAUGHT_BACK };

/// What the player carries: a weapon in the hand (MAIN), perhaps another at the ready (SUB), and the rest in the bag.
class Inventory : engine::Owner {
 public:
  static constexpr float kOpenTime = 0.48f;  ///< how many seconds its button is held

  engine::Event<> OnInHandChange;
  engine::Event<> OnReadyChange;
  engine::Event<int> OnTakeItem;
  engine::Event<int> OnLose;
  engine::Event<> OnEat;
  engine::Event<> OnInHandTransform;  ///< the weapon in the hand was turned into another one
  engine::Event<> OnExchange;
  engine::Event<> OnOpenChange;

  explicit Inventory(const DataRoot& data);

  std::array<player::ItemBox, kBagSlots>& ItemBox;

  int InHandIndex() const;  ///< 0 when nothing is marked
  int ReadyIndex() const;   ///< -1 when there is none
  player::ItemBox& InHand();
  const player::ItemBox& InHand() const;

  int FindIndex(ItemName itemName) const;  ///< -1 when he has none
  bool Has(ItemName itemName) const { return FindIndex(itemName) >= 0; }
  bool Has(Gift gift) const;
  int CountItems() const;
  int CountBoxes() const;
  bool CanUnlockBox() const { return CountBoxes() < kBagSlots; }
  bool HasRoom() const { return FindEmpty() >= 0; }
  bool CanThrow(int index) const;

  Equipped Equip(int index);  ///< a tap on a box: takes its weapon in hand, or puts it away
  Taken TakeItem(const ItemData& item, const CatchTimer& catchTimer);
  void Lose(int index);  ///< takes it out of the bag
  void Eat(int index);
  void PutReadyAway();
  void LoseInHand();  ///< the weapon flies out of the hand, and the one at the ready takes its place
  bool UnlockBox();
  void Sort();

  void ReloadInHand() { OnInHandChange(); }  ///< its soot or its gifts have changed
  const ItemData& EatenFood() const { return eatenFood_; }

  // What becomes of the weapon in the hand.
  bool TurnIntoRabbitSword();  ///< the living one in his bag; false when he has none
  void TurnIntoVoidSword();
  void TurnIntoBrokenSword();
  void TurnIntoCarriedSword();
  void RevertCarriedSword();
  ItemData Owned(const player::ItemBox& box) const;  ///< his own weapon where he carries the void's sword instead

  void StartExchange();  ///< the weapons in the hand and at the ready change places in a moment
  void Open();
  void Close();
  bool IsOpen() const { return isOpen_; }

  void Load();  ///< whatever was stored, one weapon is in the hand and at most one at the ready

  /// When a sooty enemy or a trap has killed him, sooty things fall out of his bag, as many as the stage has room for.
  void LoseItems(bool killedBySoot, StageCategory stageCategory, int mostItems);
  const std::vector<ItemData>& LostItems() const { return lostItems_; }

 private:
  player::ItemBox& At(int index);
  const player::ItemBox& At(int index) const;
  int FindIndex(EquipState state) const;
  int FindEmpty() const;
  int FindEquipment() const;

  void ClearState(EquipState state);
  void TakeFirstWeapon();
  void TakeInHand(int index);
  void HoldReady(int index);
  template <class Worth>
  int SortBy(int from, Worth worth);
  void TurnInHandInto(ItemName itemName);
  void Exchange();

  const DataRoot& data_;
  ItemData& beforeCarrying_;
  ItemData& eatenFood_;
  std::vector<ItemData> lostItems_;
  bool isOpen_ = false;
  engine::CountTimer grasp_;  // until the weapons change places
  engine::CountTimer pause_;  // until they may do so again
};

}  // namespace game::player
