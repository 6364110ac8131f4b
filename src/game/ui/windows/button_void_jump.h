#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class VoidJumpKey;

/// The leap into the void, from the monuments below, once the rabbit's sword is gone.
class Button_VoidJump : public PassingFeature<VoidJumpKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override { Destroy(); }
  void OnStep() override;
  void OnEat() { OnStep(); }  ///< perhaps it was the sword
  void Hide();
};

}  // namespace game::ui
