#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The last picture of an ending: an eye opens, and the hero walks into its light. The game stays there until it is
/// quit.
class EyeEnding : public PassingFeature<class EyePicture> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
};

}  // namespace game::ui
