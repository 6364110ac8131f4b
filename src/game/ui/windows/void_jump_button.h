#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the lowest monument: held, the hero leaps into the void. It comes when he has lost the rabbit's sword.
class VoidJumpButton : public PassingFeature<class VoidJumpKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override { Close(); }
  void OnStep() override;
  void OnEat() { OnStep(); }  ///< the hero may have eaten that sword
  void Hide();
};

}  // namespace game::ui
