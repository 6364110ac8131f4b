#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A spider's thread that hangs down into the void, the key by which the hero begins to climb it, and how he does.
class SpiderThreadButton : public PassingFeature<class ThreadKey> {
 public:
  using PassingFeature::PassingFeature;

  void LetDown();  ///< when the hero has taken up the void's sword
  void OnStep() override;
  void OnStage() override { Close(); }

  void OnRopeStep(bool up);
  void OnRopeLand();
  void Rise();  ///< in the ending: lifts the hero by the height of a step, which the rules don't count
};

}  // namespace game::ui
