#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Held, it cooks what lies in the pan.
class Button_Cooking : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdatePlayerGrid();
  void SetSync_UpdateInventoryState();
  void SetSync_UpdateSkilletCreate();
  void SetSync_UpdateSkilletContent();
  void Display();
  void Hide();
};

}  // namespace GameSystem::UI
