#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// One page of the collection: it explains a weapon or a gift.
class ItemCollectionDetail : public PassingView {
 public:
  explicit ItemCollectionDetail(UIRoot& ui) : PassingView(ui, "ItemCollectionDetail") {}

  void Show(ItemName item, Gift gift);  ///< one of them is `NONE`

 private:
  void ShowItem(ItemName item);
  void ShowGift(Gift gift);
};

}  // namespace game::ui
