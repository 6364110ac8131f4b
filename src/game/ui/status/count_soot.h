#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How sooty the player's main thing is.
class CountSoot : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateMainEquip();
  void SetSync_UpdateCountSoot();
  void SetUnvisible();
  void SetAnimation_ReplaceBunny();
  void SetDragPositionXY(float x, float y);
};

}  // namespace GameSystem::UI
