#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A new game begins with a carrot in the ground: held long enough, it is pulled down by a rabbit, and the story
/// begins.
class Opening : public PassingFeature<class CarrotWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
  bool IsCompleted() const;
  void FadeOut(float seconds);  ///< if it was shown: tools leave it out
};

}  // namespace game::ui
