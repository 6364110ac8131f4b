#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A dark sheet over the whole screen.
class Fade : public Feature {
 public:
  using Feature::Feature;

  void SetUnvisible();
  void SetAnimation(float timeLength, float startAlpha, float endAlpha);
  void SetAnimation(float timeLength, float startAlpha, float endAlpha, float invokeTime);
};

}  // namespace GameSystem::UI
