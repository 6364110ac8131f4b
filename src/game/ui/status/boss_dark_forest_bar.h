#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What the forest's keeper still has in his hands.
class BossDarkForestBar : public Feature {
 public:
  using Feature::Feature;

  void CreateAndUnvisible();
  void Arrow(int num, int max);
  void DarkBlade(int num, int max);
  void SilverBlade(int num, int max);
  void Catana(int num, int max);
  void SetUnvisible();
  void SetUnvisible(float invokeTime);
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
