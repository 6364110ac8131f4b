#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// A button over each thing that lies within reach.
class Button_TakeDropItem : public Feature {
 public:
  using Feature::Feature;

  void SetSync_Player_UpdateGrid();
  void SetSync_DropItem_KickUp();
  void SetSync_DropItem_OnPut();
  void SetUnvisibleAll();
  void SetUnvisible(int dropItemIndex);
  void DestroyMold();
};

}  // namespace GameSystem::UI
