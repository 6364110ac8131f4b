#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The collection of all weapons and gifts that the player has ever found. The others have an empty place.
class ItemCollectionMenu : public PassingFeature<class CollectionWindow> {
 public:
  ItemCollectionMenu(UIRoot& ui, const player::ItemCollection& found) : PassingFeature(ui), found_(found) {}

  void Show();

 private:
  const player::ItemCollection& found_;
};

}  // namespace game::ui
