#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// Shows what lies in the chest while the hero stands there. A tap on an item takes it out.
class ChestWindow : public PassingFeature<class ChestPage> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override;
  void FollowContent();
  void Hide();
  int ChosenIndex() const;  ///< the slot that was tapped last, or -1
  bool IsShown() const;
};

}  // namespace game::ui
