#pragma once

#include <array>

#include "game/stage/logic/stage_object.h"

namespace game::stage {

/// A chest that is the same everywhere: what is thrown in here can be taken out there.
class Chest {
 public:
  engine::Event<bool> OnContentChange;  ///< true: it holds more than before

  bool HasRoom() const;
  void InsertItem(const game::ItemData& item);
  void Take(int dataIndex);

  ObjectLocation Location;
  std::array<game::ItemData, 7> ItemData;
};

}  // namespace game::stage
