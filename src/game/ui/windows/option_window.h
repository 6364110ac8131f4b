#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Volumes, picture, language, layout, and what else a player may turn.
class OptionWindow : public Feature {
 public:
  using Feature::Feature;

  bool IsVisualized() const;
  void SetVisualize();
  void SetDestroy();
};

}  // namespace GameSystem::UI
