#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class RollWindow;

/// The lands of the journey pass by once more, while it ends.
class EndRoll : public PassingFeature<RollWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float seconds, bool underFight = false);  ///< `underFight`: in the earth, so that it hides nobody
  void Stop();
  void Prepare();
  void OnStage() override { Close(); }
};

}  // namespace game::ui
