#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The names of the journey's lands roll by while the hero pulls the last sword, or fights the sword of the void.
class EndRoll : public PassingFeature<class RollWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float seconds, bool underFight = false);  ///< `underFight`: in the ground, so that it hides no figure
  void Stop();
  void Prepare();  ///< makes it now, hidden, so that `Play` begins without a delay
  void OnStage() override { Close(); }
};

}  // namespace game::ui
