#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How far the beach keeper's song has come: a fin along the waves.
class BossBeachSharkBar : public PassingView {
 public:
  explicit BossBeachSharkBar(UIRoot& ui) : PassingView(ui, "BossBeachSharkBar") {}

  void SetVisualize(float percent);
  void SetUnvisible() { Hide(); }
  void OnStage() override { DestroyMold(); }
};

}  // namespace GameSystem::UI
