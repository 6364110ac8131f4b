#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class InjectionKey;

/// Held at the gate, it pulls the sword out of the ash.
class Button_Injection : public PassingFeature<InjectionKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Sync(); }
  void FollowBag() { Sync(); }
  void Hide();
  float HoldTimeLength() const;  ///< what is still to be held

 private:
  void Sync();
};

}  // namespace game::ui
