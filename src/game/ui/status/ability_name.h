#pragma once

#include <string_view>

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The names of blows, at the side of whoever strikes.
class AbilityName : public Feature {
 public:
  using Feature::Feature;

  void DisplayPlayerAbilityName(std::string_view text);
  void DisplayEnemyAbilityName(std::string_view text);
};

}  // namespace GameSystem::UI
