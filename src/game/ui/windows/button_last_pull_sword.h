#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class LastPullKey;

/// Held to the end of its music, it pulls the last sword out of the world.
class Button_LastPullSword : public PassingFeature<LastPullKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override;
  void OnStep() override { Sync(); }
  void FollowBag() { Sync(); }
  void Hide();

 private:
  void Sync();
};

}  // namespace game::ui
