#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// A picture of the embers under the ash, seen once: when the hero falls from the first wood into the ash drift.
class EmberPicture : public PassingFeature<class EmberSheet> {
 public:
  using PassingFeature::PassingFeature;

  void Fade(float seconds, float from, float to);  ///< changes its alpha
};

}  // namespace game::ui
