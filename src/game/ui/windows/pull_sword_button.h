#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the sword that sticks in the ash: held long enough, the hero pulls it out.
class PullSwordButton : public PassingFeature<class InjectionKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Follow(); }
  void Follow();  ///< the bag was opened or closed
  void Hide();
};

}  // namespace game::ui
