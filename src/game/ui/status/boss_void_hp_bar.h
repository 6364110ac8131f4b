#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// How many hits the void sword still stands.
class BossVoidHpBar : public PassingFeature<class VoidGauge> {
 public:
  using PassingFeature::PassingFeature;

  void Display(float animationTimeLength, int nowHP, int maxHP);
  void SetUpdate(float animationTimeLength, int nowHP, int maxHP);
  void Hide();  ///< until the next stage; the value goes on
  float Fill() const;
  void OnStage() override { DestroyMold(); }
};

}  // namespace GameSystem::UI
