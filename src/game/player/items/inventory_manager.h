#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/event.h"
#include "exchange.h"
#include "game/core/item_data.h"
#include "game/forward.h"

namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory {

/// A place for an item that the player carries.
struct ItemBox {
  GenericUtility::ItemData ItemData;
  ENUM::EquipState EquipState{};
  bool IsUnlocked = false;

  bool IsFill() const { return ItemData.Exist(); }
  bool IsEmpty() const { return !IsFill(); }
  void ToRemove();
};

enum class Equipped { REFUSED, MAIN, CHANGED };
enum class Taken { NOTHING, ITEM, SLIME_REPLACED, CAUGHT_BACK };

/// What the player carries: a weapon in the hand (MAIN), perhaps another at the ready (SUB), and the rest in the bag.
class InventoryManager {
 public:
  static constexpr float States_OpenTimeLength = 0.48f;

  engine::Event<> OnItemBox_Load;
  engine::Event<> OnItemBox_UpdateMAIN;
  engine::Event<> OnItemBox_UpdateSUB;
  engine::Event<int> OnItemBox_TakeItem;
  engine::Event<> OnItemBox_ThrowItem;
  engine::Event<> OnItemBox_EatFood;
  engine::Event<> OnItemBox_ReplaceMAIN;  ///< the weapon in the hand has become another: he is loaded anew
  engine::Event<> OnItemBox_Exchange;
  engine::Event<> OnStates_UpdateStates;

  explicit InventoryManager(const DataAsset::Root& data);

  std::array<Inventory::ItemBox, STATIC::ITEM_BOX_LENGTH> ItemBox;
  Model::Inventory::Exchange Exchange;

  int ItemBox_Index_MAIN() const;  ///< 0 when nothing is marked
  int ItemBox_Index_SUB() const;   ///< -1 when there is none
  Inventory::ItemBox& ItemBox_MAIN() { return At(ItemBox_Index_MAIN()); }
  const Inventory::ItemBox& ItemBox_MAIN() const { return At(ItemBox_Index_MAIN()); }

  int ItemBox_FindIndex(ENUM::ItemName itemName) const;  ///< -1 when he has none
  bool ItemBox_Has(ENUM::ItemName itemName) const { return ItemBox_FindIndex(itemName) >= 0; }
  bool ItemBox_Has(ENUM::Enchant enchant) const;
  int ItemBox_HasItem() const;  ///< how many items
  int ItemBox_HasBox() const;   ///< how many places
  bool ItemBox_IsAvailable_UnlockBox() const { return ItemBox_HasBox() < STATIC::ITEM_BOX_LENGTH; }
  bool ItemBox_IsAvailable_TakeItem() const { return FindEmpty() >= 0; }
  bool ItemBox_IsAvailable_ThrowItem(int index) const;

  Equipped SetItemBox_Equip(int index);  ///< a tap on a box
  Taken SetItemBox_TakeItem(const GenericUtility::ItemData& item,
                            const BunNageCatchTimer::BunNageCatchTimer& bunNageCatch);
  bool SetItemBox_ThrowItem(int index);  ///< it leaves the bag; the caller has put it on the stage
  void SetItemBox_EatFood(int index);
  void SetItemBox_DetachSUB();
  bool SetItemBox_BunNageForceRemove();  ///< the weapon flies out of the hand, and the other one takes its place
  bool SetItemBox_Unlock();
  void SetSortItemBox();
  void SetRemove_UsagiPunch();

  bool SetItemBox_EatToDigest(const GenericUtility::ItemData& item, std::span<const int> absorbRespawnIDs);
  void SetItemBox_ToEat_ReSyncThisEquipment() { OnItemBox_UpdateMAIN(); }
  const GenericUtility::ItemData& EatBeforeItemData() const { return eatBefore_; }  ///< the weapon, before the meal
  const GenericUtility::ItemData& EatedFoodItemData() const { return eatedFood_; }

  // What becomes of the weapon in the hand.
  bool SetItemBox_ReplaceMainEquipToUsagiSword();
  void SetItemBox_ReplaceMainEquipToVoidSword();
  void SetItemBox_ReplaceMainEquipToBrokenSword();
  void SetItemBox_ReplaceMainEquipToCarrySword();
  void SetItemBox_RevertCarrySword();

  bool SetExchange_StartTimer();
  void SetStates_Open();
  void SetStates_Close();
  bool States_IsOpen() const { return isOpen_; }
  bool HasMadeRoom() const { return wasFull_ && ItemBox_IsAvailable_TakeItem(); }  ///< since it was opened

  void SetItemBox_Load();  ///< whatever was stored, one weapon is in the hand and at most one at the ready

  /// He loses all that is sooty, when a sooty monster has killed him, and if so many more things can lie on the ground:
  /// there is no place for the rest but his bag.
  void SetItemBox_DeadLost_Excute(bool killedBySootyMonster, ENUM::StageCategory stageCategory, int mostItems);
  const std::vector<GenericUtility::ItemData>& DeadLostItem_LostItem() const { return lostItem_; }

 private:
  Inventory::ItemBox& At(int index) { return ItemBox[static_cast<std::size_t>(index)]; }
  const Inventory::ItemBox& At(int index) const { return ItemBox[static_cast<std::size_t>(index)]; }
  int FindIndex(ENUM::EquipState state) const;
  int FindEmpty() const;
  int FindEquipment() const;

  void ClearState(ENUM::EquipState state);
  void AttachFirst();
  void AttachMAIN(int index);
  void AttachSUB(int index);
  void Swap(int a, int b);
  template <class Worth>
  int SortBy(int from, Worth worth);
  void Rewrite(Inventory::ItemBox& box, ENUM::ItemName itemName, bool keepGifts);
  void Event_Exchange();

  const DataAsset::Root& data_;
  GenericUtility::ItemData eatBefore_;
  GenericUtility::ItemData eatedFood_;
  std::vector<GenericUtility::ItemData> lostItem_;
  bool isOpen_ = false;
  bool wasFull_ = false;
};

}  // namespace GameSystem::World2D::PhantomObject::Player::Model::Inventory
