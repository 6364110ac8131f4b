#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// What lies in the pan, and what would come of it. It is seen from nearby.
class SkilletWindow : public PassingView {
 public:
  explicit SkilletWindow(UIRoot& ui) : PassingView(ui, "SkilletWindow") {}

  void OnStep() override { Follow(); }
  void FollowContent() { Follow(); }
  void OnStage() override { Close(); }

 private:
  void Follow();
  void ShowDish(const View& view) const;
};

}  // namespace game::ui
