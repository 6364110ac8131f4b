#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

class DeleteWindow;

/// Asks before everything is erased. Yes has to be held.
class DeleteSaveData : public PassingFeature<DeleteWindow> {
 public:
  using PassingFeature::PassingFeature;

  void Display();
};

}  // namespace GameSystem::UI
