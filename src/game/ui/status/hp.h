#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The heart, the number and the bar of the player's HP.
class HP : public Feature {
 public:
  using Feature::Feature;

  void SetUpdateEquip();  ///< after the maximum changed
  void SetUpdateHP();
  void SetUnvisible();
  void SetDragPositionXY(float x, float y);
  void UpdateLock(bool locked);  ///< while locked, updates do nothing
};

}  // namespace GameSystem::UI
