#pragma once

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The roads that the monuments remember.
class Button_WarpList : public Feature {
 public:
  using Feature::Feature;

  void SetSync_UpdateStage();
  void SetVisualize();
  void SetUnvisible();
  ENUM::Stage SelectWarpStageName() const;
  float ToLinkTimeLength(ENUM::Stage stage) const;
  void SetMemory(ENUM::Stage stage);
};

}  // namespace GameSystem::UI
