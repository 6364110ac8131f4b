#pragma once

#include "game/ui/feature.h"

namespace game::ui {

/// Asks before all stored games and settings are erased; the collection stays. "Yes" has to be held; then
/// it counts, wherever the finger is lifted.
class DeleteSaveData : public PassingFeature<class DeleteWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
};

}  // namespace game::ui
