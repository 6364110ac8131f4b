#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The ending that never ends.
class Ending_LastBreakSword : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize();
};

}  // namespace GameSystem::UI
