#pragma once

#include <string_view>

#include "engine/colour.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Which tune the guitar plays.
class GuitarWindow : public Feature {
 public:
  using Feature::Feature;

  void Display(std::string_view title, std::string_view count, engine::Colour noteColour);
  void Hide();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
