#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The chains that still hold the ash drift's keeper.
class BossAshDriftChain : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize(int contentValue);
  void SetUnvisible();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
