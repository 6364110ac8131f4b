#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A page of the book: what a weapon can do, or what a gift does.
class ItemCollectionDetail : public PassingView {
 public:
  explicit ItemCollectionDetail(UIRoot& ui) : PassingView(ui, "ItemCollectionDetail") {}

  void Show(ItemName item, Gift gift);  ///< one of both is NONE

 private:
  void ShowItem(ItemName item);
  void ShowGift(Gift gift);
};

}  // namespace game::ui
