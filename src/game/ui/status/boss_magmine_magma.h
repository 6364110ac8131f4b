#pragma once

#include "engine/component.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The six cells of the mine keeper's ground, and where magma stands in them.
class BossMagMineMagma : public PassingView, public engine::Component {
 public:
  explicit BossMagMineMagma(UIRoot& ui) : PassingView(ui, "BossMagMineMagma") {}

  void SetVisualize();
  void SetUnvisible();
  void OnStage() override;

 private:
  void FindGround();
  void Draw();

  int startX_ = 0, startY_ = 0;
};

}  // namespace GameSystem::UI
