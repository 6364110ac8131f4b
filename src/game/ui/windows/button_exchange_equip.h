#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Swaps what the player holds with what he carries on his back.
class Button_ExchangeEquip : public Feature {
 public:
  using Feature::Feature;

  float WindowX() const;
  float WindowY() const;
  void SetContentSize_ToLoad();
  void SetContentSize_ToInitial();
  void SetSync_FirstTime();
  void SetSync_UpdateMAIN();
  void SetSync_UpdateSUB();
  void SetSync_Exchange();
  void SetDragButtonActivate(bool isActive);
  void SetChainLock();
  void SetChainUnlock();
  void SetSync_UpdateStage();
  void SetSync_PlayerDead();
  void SetUnvisible();
};

}  // namespace GameSystem::UI
