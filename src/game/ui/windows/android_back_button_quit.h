#pragma once

#include "game/ui/feature.h"

namespace GameSystem::UI {

/// The back key asks whether to leave.
class AndroidBackButtonQuit : public Feature {
 public:
  using Feature::Feature;

  void DestroyMold();
};

}  // namespace GameSystem::UI
