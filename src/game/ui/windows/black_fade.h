#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The dark after the broken sword.
class BlackFade : public Feature {
 public:
  using Feature::Feature;

  void Fade(float timeLength, float start, float end);
  void Unvisible();
};

}  // namespace GameSystem::UI
