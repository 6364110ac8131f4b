#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The bag button, with how full the bag is.
class Button_Bag : public Feature {
 public:
  using Feature::Feature;

  float WindowX() const;
  float WindowY() const;
  void LoadFromSaveData();
  void SetInitialValues();
  void SetVisualize();
  void SetSync_Inventory_UpdateState();
  void SetSync_Inventory_UpdateContent();
  void SetSync_Inventory_UpdateLength();
  void SetDragButtonActivate(bool isActive);
  void SetChainLock();
  void SetChainUnlock();
  void SetSync_UpdateStage();
  void SetSync_PlayerDead();
  void SetUnvisible();
};

}  // namespace GameSystem::UI
