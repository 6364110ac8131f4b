#pragma once

#include "game/ui/feature.h"

namespace game::ui {

class DeleteWindow;

/// Asks before everything is erased. Yes has to be held.
class DeleteSaveData : public PassingFeature<DeleteWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Show();
};

}  // namespace game::ui
