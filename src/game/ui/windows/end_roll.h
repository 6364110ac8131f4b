#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class RollWindow;

/// The lands of the journey pass by once more, while it ends.
class EndRoll : public PassingFeature<RollWindow> {
 public:
  using PassingFeature::PassingFeature;

  void ToPlay(float timeLength, bool underFight = false);  ///< `underFight`: in the earth, so that it hides nobody
  void ToStop();
  void CreateAndUnvisible();
  void OnStage() override { DestroyMold(); }
};

}  // namespace GameSystem::UI
