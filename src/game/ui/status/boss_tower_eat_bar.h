#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What the tower's keeper has eaten.
class BossTowerEatBar : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize(int count);
  void SetUpdate(int count);
  void SetUnvisible();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
