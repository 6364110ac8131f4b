#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class EyePicture;

/// The ending that never ends: an eye opens, and he walks into its light.
class BreakSwordPicture : public PassingFeature<EyePicture> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
};

}  // namespace game::ui
