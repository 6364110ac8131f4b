#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The open bag: sixteen slots, sorting, and the way home.
class Button_Inventory : public Feature {
 public:
  using Feature::Feature;

  bool IsVisualized() const;
  float WindowPosition_X() const;
  float WindowPosition_Y() const;
  void SetContentSize_ToLoad();
  void SetContentSize_ToInitial();
  void SetVisualize();
  void SetUnvisible(float invokeTime);
  void VisualizeAnimation(float timeLength, float startY, float endY);
  float VisualizeAnimationY() const;
  void SetSync_Player_Inventory_UpdateContent();
  void SetEatTimeLength(int countEnchantEatSpeed);
  float GetEatTimeLength() const;
};

}  // namespace GameSystem::UI
