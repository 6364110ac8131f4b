#pragma once

#include "game/forward.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A page of the book: what a weapon can do, or what a gift does.
class ItemCollectionDetail : public PassingView {
 public:
  explicit ItemCollectionDetail(UIRoot& ui) : PassingView(ui, "ItemCollectionDetail") {}

  void Display(ENUM::ItemName item, ENUM::Enchant enchant);  ///< one of both is NONE
  void Clear() { Destroy(); }

 private:
  void ShowItem(ENUM::ItemName item);
  void ShowGift(ENUM::Enchant enchant);
};

}  // namespace GameSystem::UI
