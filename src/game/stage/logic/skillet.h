#pragma once

#include <array>

#include "game/stage/logic/stage_object.h"

namespace game::stage {

/// The pan on the fire: an item that was set down, and the food that was thrown in.
class Skillet {
 public:
  engine::Event<> OnCreateChange;
  engine::Event<> OnContentChange;

  explicit Skillet(StageLogic& logic) : logic_(logic) {}

  void Initialize();
  bool Create(int x, int y, const ItemData& item);  ///< false where it may not stand
  void RemoveSkillet();
  void RemoveContent();

  bool HasRoom() const;
  void InsertItem(const ItemData& item);
  bool IsFilled() const;
  float CookingTime() const;

  ObjectLocation Location;
  ItemData SkilletData;
  std::array<ItemData, 14> ContentData;

 private:
  StageLogic& logic_;
};

}  // namespace game::stage
