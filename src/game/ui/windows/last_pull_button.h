#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the last sword: held to the end of its music, the hero pulls the sword out, and an ending begins.
class LastPullButton : public PassingFeature<class LastPullKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override;
  void OnStep() override { Follow(); }
  void Follow();  ///< the bag was opened or closed
  void Hide();
};

}  // namespace game::ui
