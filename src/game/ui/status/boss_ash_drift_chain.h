#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The chains that still hold the ash drift's keeper.
class BossAshDriftChain : public PassingView {
 public:
  explicit BossAshDriftChain(UIRoot& ui) : PassingView(ui, "BossAshDriftChain") {}

  void SetVisualize(int contentValue);
  void SetUnvisible() { Hide(); }
  void OnStage() override { DestroyMold(); }
};

}  // namespace GameSystem::UI
