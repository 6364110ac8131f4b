#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// Asks before everything is erased.
class DeleteSaveData : public Feature {
 public:
  using Feature::Feature;

  void Display();
  void DestroyMold();
};

}  // namespace GameSystem::UI
