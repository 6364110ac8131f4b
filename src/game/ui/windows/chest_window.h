#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class ChestPage;

/// What lies in the chest before which the player stands. A tap takes it out.
class ChestWindow : public PassingFeature<ChestPage> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override;
  void FollowContent();
  void Hide();
  void OnStage() override { Close(); }
  int ChosenIndex() const;  ///< the slot that was tapped last, or -1
  bool IsShown() const;
};

}  // namespace game::ui
