#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class InjectionKey;

/// Held at the gate, it pulls the sword out of the ash.
class PullSwordButton : public PassingFeature<InjectionKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Follow(); }
  void FollowBag() { Follow(); }
  void Hide();
  float HoldTime() const;  ///< what is still to be held

 private:
  void Follow();
};

}  // namespace game::ui
