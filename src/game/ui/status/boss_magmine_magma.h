#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The magma that rises under the mine's keeper.
class BossMagMineMagma : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize();
  void SetUnvisible();
  void SetSync_UpdateStage();
};

}  // namespace GameSystem::UI
