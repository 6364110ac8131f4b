#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class LastPullKey;

/// Held to the end of its music, it pulls the last sword out of the world.
class LastPullButton : public PassingFeature<LastPullKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStage() override;
  void OnStep() override { Follow(); }
  void FollowBag() { Follow(); }
  void Hide();

 private:
  void Follow();
};

}  // namespace game::ui
