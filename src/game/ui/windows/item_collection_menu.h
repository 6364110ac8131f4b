#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The book of things and gifts that were found.
class ItemCollectionMenu : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void SetDestroy();
};

}  // namespace GameSystem::UI
