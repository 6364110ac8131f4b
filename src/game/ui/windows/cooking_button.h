#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class CookingKey;

/// Held, it cooks what lies in the pan.
class CookingButton : public PassingFeature<CookingKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Show(); }
  void FollowBag() { Show(); }
  void FollowSkillet() { Show(); }
  void FollowContent() { Show(); }
  void Show();
  void Hide();
};

}  // namespace game::ui
