#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How much the castle keeper's shield still bears.
class BossGuardBar : public Feature {
 public:
  using Feature::Feature;

  void SetUpdateBar(float startFill, float endFill, float timeLength);
  void SetUnvisible();
  void SetDestroy();
  bool IsVisualized() const;
};

}  // namespace GameSystem::UI
