#pragma once

#include <array>

#include "game/core/item_data.h"
#include "game/stage/logic/stage_object.h"

namespace game::stage {

/// The player's chest. It has the same content on every stage where one stands, also when the world begins anew.
class Chest {
 public:
  engine::Event<bool> OnContentChange;  ///< true: something was put in; false: something was taken out

  bool HasRoom() const;
  void InsertItem(const game::ItemData& item);  ///< only while it has room
  void Take(int slot);

  ObjectLocation Location;
  std::array<game::ItemData, kChestSlots> ItemData;
};

}  // namespace game::stage
