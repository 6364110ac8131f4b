#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The names of those who made it.
class EndRoll : public Feature {
 public:
  using Feature::Feature;

  void ToPlay(float timeLength);
  void ToStop();
  void CreateAndUnvisible();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
