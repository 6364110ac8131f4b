#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the castle keeper's shield still bears.
class BossGuardBar : public PassingFeature<class GuardGauge> {
 public:
  using PassingFeature::PassingFeature;

  void SetUpdateBar(float startFill, float endFill, float timeLength);
  void SetUnvisible();
  void OnStage() override { DestroyMold(); }
  bool IsVisualized() const;
};

}  // namespace GameSystem::UI
