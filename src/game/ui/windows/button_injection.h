#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Held at the gate, it gives the soil a thing.
class Button_Injection : public Feature {
 public:
  using Feature::Feature;

  void SetSync_Player_UpdateGrid();
  void SetSync_Inventory_UpdateState();
  void SetUnvisible();
  void SetDestroy();
  float HoldTimeLength() const;
};

}  // namespace GameSystem::UI
