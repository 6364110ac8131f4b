#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A finger that shows a flick by doing it.
class FingerGesture : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateField();
  void SetSync_UpdatePlayerGrid();
  void SetSync_OnTakeItem();
  void SetSync_OnPlacedItem();
  void SetSync_UpdateSkillet();
  void SetSync_DodgeCounter();
  void SetUnvisible();
  void SetUnvisible(float invokeTime);
};

}  // namespace GameSystem::UI
