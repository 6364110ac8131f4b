#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The white light in which the first sword breaks.
class FirstAshInWindow : public Feature {
 public:
  using Feature::Feature;

  void SetAnimation(float timeLength, float startAlpha, float endAlpha);
  void SetUnvisible();
  void DestroyMold();
};

}  // namespace GameSystem::UI
