#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What flick and hold will do, with a ring that shows how much of it is left.
class CommandManager : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateEquip();
  void SetSync_UpdateEquip(bool flick, bool hold);
  void SetSync_FlickParry_Start(float percent);
  void SetSync_FlickParry_Healing();
  void SetSync_PassiveParry_UpdateState_Activate(float timeLength, float startFill);
  void SetSync_PassiveParry_UpdateState_Deactivate(float percent);
  void SetSync_PassiveParry_Healing();
  void SetSync_HoldGuard_UpdateValue(float percent);
  void SetSync_FlickGuard_UpdateValue(float percent);
  void SetSync_PassiveGuard_UpdateValue(float percent);
  void SetDragPositionXY(float x, float y);
};

}  // namespace GameSystem::UI
