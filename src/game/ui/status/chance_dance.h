#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The little dance while a keeper is open to blows.
class ChanceDance : public Feature {
 public:
  using Feature::Feature;

  void CreateAndHide();
  void Animation(float timeLength);
  void Stop();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
