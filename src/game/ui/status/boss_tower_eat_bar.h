#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What the tower's keeper has eaten.
class BossTowerEatBar : public PassingView {
 public:
  explicit BossTowerEatBar(UIRoot& ui) : PassingView(ui, "BossTowerEatBar") {}

  void SetVisualize(int count);
  void SetUpdate(int count);
  void SetUnvisible() { Hide(); }
  void OnStage() override { DestroyMold(); }

 private:
  void Draw(int count);

  int count_ = 0;  // when it was first shown
};

}  // namespace GameSystem::UI
