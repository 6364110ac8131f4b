#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A picture of the embers under the ash, shown in the introduction when the first sword breaks.
class FirstAshInWindow : public PassingFeature<class EmberPicture> {
 public:
  using PassingFeature::PassingFeature;

  void Play(float seconds, float from, float to);  ///< changes its alpha
  void Hide();                                     ///< until it is played again
};

}  // namespace game::ui
