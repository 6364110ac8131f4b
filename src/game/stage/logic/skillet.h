#pragma once

#include <array>

#include "engine/event.h"
#include "game/core/item_data.h"
#include "game/forward.h"
#include "object_location.h"

namespace GameSystem::World2D::Stage::Logic::StageObject::Skillet {

/// The pan on the fire: an item that was set down, and the food that was thrown in.
class Skillet {
 public:
  engine::Event<> OnCreateChange;
  engine::Event<> OnContentChange;

  explicit Skillet(LogicRoot& logic) : logic_(logic) {}

  void Initialize();
  bool Create(int x, int y, const GenericUtility::ItemData& item);  ///< false where it may not stand
  void RemoveSkillet();
  void RemoveContent();

  bool IsAvailableInsertItem() const;
  void InsertItem(const GenericUtility::ItemData& item);
  bool FindContent() const;
  float CookingTimeLength() const;

  ObjectLocation Location;
  GenericUtility::ItemData SkilletData;
  std::array<GenericUtility::ItemData, 14> ContentData;

 private:
  LogicRoot& logic_;
};

}  // namespace GameSystem::World2D::Stage::Logic::StageObject::Skillet
