#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class VoidJumpKey;

/// The leap into the void, from the monuments below, once the rabbit's sword is gone.
class VoidJumpButton : public PassingFeature<VoidJumpKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override { Close(); }
  void OnStep() override;
  void OnEat() { OnStep(); }  ///< perhaps it was the sword
  void Hide();
};

}  // namespace game::ui
