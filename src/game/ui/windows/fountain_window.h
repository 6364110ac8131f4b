#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Tells that here soot comes off.
class FountainWindow : public PassingView {
 public:
  explicit FountainWindow(UIRoot& ui) : PassingView(ui, "FountainWindow") {}

  void SetSync_UpdateGrid();
  void SetSync_UpdateStage() { DestroyMold(); }
};

}  // namespace GameSystem::UI
