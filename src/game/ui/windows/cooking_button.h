#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// The key at the pan: held, it cooks what lies in there.
class CookingButton : public PassingFeature<class CookingKey> {
 public:
  using PassingFeature::PassingFeature;

  void OnStep() override { Follow(); }
  void Follow();  ///< the pan, its content or the bag has changed
  void Hide();
};

}  // namespace game::ui
