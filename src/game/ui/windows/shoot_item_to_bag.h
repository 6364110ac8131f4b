#pragma once

#include <string_view>

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A taken thing flies into the bag.
class ShootItemToBag : public Feature {
 public:
  using Feature::Feature;

  void SetSync_TakeItem(float viewX, float viewY, std::string_view icon);
  void SetUnvisible();
};

}  // namespace GameSystem::UI
