#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class CarrotWindow;

/// The carrot that starts it all: held long enough, it lets the game begin.
class Opening : public PassingFeature<CarrotWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
  bool IsCompleted() const;

  // They do nothing before it is made.
  void FadeOut(float seconds);
  void Hide();
};

}  // namespace game::ui
