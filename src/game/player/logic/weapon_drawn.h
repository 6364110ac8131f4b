#pragma once

#include <array>

#include "engine/event.h"
#include "game/names/item_name.h"

namespace game::player {

/// Whether the weapon in the hand is drawn, or loaded, like a crossbow. The length of the player's steps, what keys do
/// and how he looks depend on it.
class WeaponDrawn {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnChange;

  void Load(bool isOn) {  ///< another weapon is in the hand
    isOn_ = isOn;
    OnLoad();
  }
  void Set(bool isOn) {
    if (isOn == isOn_) return;
    isOn_ = isOn;
    OnChange();
  }

  bool IsOn() const { return isOn_; }

 private:
  bool isOn_ = false;
};

/// The weapons that stay loaded while the player has another one in his hand, until the program ends.
class LoadedWeapons {
 public:
  bool IsOn(ItemName itemName) const {
    for (const Memory& memory : list_) {
      if (memory.ItemName == itemName) return memory.IsLoaded;
    }
    return false;
  }
  void Remember(ItemName itemName, bool isLoaded) {
    for (Memory& memory : list_) {
      if (memory.ItemName == itemName) memory.IsLoaded = isLoaded;
    }
  }

 private:
  struct Memory {
    game::ItemName ItemName;
    bool IsLoaded;
  };
  std::array<Memory, 2> list_{{{ItemName::BOW_GUN, false}, {ItemName::PILE_BUNKER, false}}};
};

}  // namespace game::player
