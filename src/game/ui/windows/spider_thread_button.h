#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class ThreadKey;

/// The spider's thread over him, and how he climbs it.
class SpiderThreadButton : public PassingFeature<ThreadKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnVoidSwordDead();  ///< the thread comes down
  void OnStep() override;
  void OnStage() override { Close(); }

  void OnRopeStep(bool up);
  void OnRopeLand();
  void Rise(float seconds);  ///< once more, without a step
};

}  // namespace game::ui
