#pragma once

#include <array>

#include "engine/event.h"
#include "game/names/item_name.h"

namespace game::player {

/// Whether the weapon is drawn, or loaded. Steps, commands and clips follow it.
class WeaponDrawn {
 public:
  engine::Event<> OnLoad;
  engine::Event<> OnChange;

  void Load(bool toggle) {
    toggle_ = toggle;
    OnLoad();
  }
  void Toggle(bool toggle) {
    if (toggle == toggle_) return;
    toggle_ = toggle;
    OnChange();
  }

  bool IsOn() const { return toggle_; }

 private:
  bool toggle_ = false;
};

/// Weapons that are taken up again as they were put away: what was loaded stays loaded.
class LoadedWeapons {
 public:
  bool IsOn(ItemName itemName) const {
    for (const Memory& memory : list_) {
      if (memory.ItemName == itemName) return memory.Trigger;
    }
    return false;
  }
  void Remember(ItemName itemName, bool trigger) {
    for (Memory& memory : list_) {
      if (memory.ItemName == itemName) memory.Trigger = trigger;
    }
  }

 private:
  struct Memory {
    game::ItemName ItemName;
    bool Trigger;
  };
  std::array<Memory, 2> list_{{{ItemName::BOW_GUN, false}, {ItemName::PILE_BUNKER, false}}};
};

}  // namespace game::player
