#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How far the beach keeper's song has come.
class BossBeachSharkBar : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize(float percent);
  void SetUnvisible();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
