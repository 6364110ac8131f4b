#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// During the endings the names of all lands of the journey roll by.
class EndRoll : public PassingFeature<class RollWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float seconds, bool underFight = false);  ///< `underFight`: in the ground, so that it hides no figure
  void Stop();
  void Prepare();  ///< makes it now, hidden, so that `Play` begins without a delay
  void OnStage() override { Close(); }
};

}  // namespace game::ui
