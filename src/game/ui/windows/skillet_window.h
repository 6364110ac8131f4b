#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What lies in the pan.
class SkilletWindow : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateGrid();
  void SetSync_UpdateContent();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
