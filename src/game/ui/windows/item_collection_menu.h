#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class CollectionWindow;

/// The book of things and gifts that were ever found. What is still missing has an empty place.
class ItemCollectionMenu : public PassingFeature<CollectionWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
};

}  // namespace game::ui
