#pragma once

#include "game/core/item_data.h"
#include "inventory.h"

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

}  // namespace game::player
