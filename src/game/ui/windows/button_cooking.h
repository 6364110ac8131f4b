#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class CookingKey;

/// Held, it cooks what lies in the pan.
class Button_Cooking : public PassingFeature<CookingKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Display(); }
  void FollowBag() { Display(); }
  void FollowSkillet() { Display(); }
  void FollowContent() { Display(); }
  void Display();
  void Hide();
};

}  // namespace game::ui
