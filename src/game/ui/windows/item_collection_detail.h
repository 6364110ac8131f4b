#pragma once

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A page of that book.
class ItemCollectionDetail : public Feature {
 public:
  using Feature::Feature;

  void Display(ENUM::ItemName item, ENUM::Enchant enchant);
  void SetDestroy();
};

}  // namespace GameSystem::UI
