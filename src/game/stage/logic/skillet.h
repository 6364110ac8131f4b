#pragma once

#include <array>

#include "game/stage/logic/stage_object.h"

namespace game::stage {

/// The skillet that the player has set up: an item itself, with the food that was thrown into it.
class Skillet : engine::Owner {
 public:
  engine::Event<> OnCreateChange;  ///< it was set up or taken away
  engine::Event<> OnContentChange;

  explicit Skillet(StageLogic& logic);

  void Initialize();                                ///< there is none, without an event
  bool Create(int x, int y, const ItemData& item);  ///< false when it can't stand there
  void RemoveSkillet();
  void RemoveContent();

  bool HasRoom() const;
  void InsertItem(const ItemData& item);  ///< only while it has room
  bool IsFilled() const;                  ///< there is something in it
  float CookingTime() const;              ///< seconds; a better skillet is quicker

  ObjectLocation Location;
  ItemData& SkilletData;
  std::array<ItemData, 14>& ContentData;

 private:
  StageLogic& logic_;
};

}  // namespace game::stage
