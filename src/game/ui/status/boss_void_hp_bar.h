#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How many hits the void sword still stands.
class BossVoidHpBar : public Feature {
 public:
  using Feature::Feature;

  void Display(float animationTimeLength, int nowHP, int maxHP);
  void SetUpdate(float animationTimeLength, int nowHP, int maxHP);
  void Hide();
  float Fill() const;
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
