#pragma once

#include "game/core/names.h"
#include "game/ui/feature.h"

namespace GameSystem::UI {

/// What a board in the world has to say.
class TipMsg : public Feature {
 public:
  using Feature::Feature;

  void SetVisualize(ENUM::MsgBoard board, int x, int y, float viewX,
                    float viewY);  ///< (viewX, viewY): the board in the world
  void SetUnvisible();
  void SetDestroy();
};

}  // namespace GameSystem::UI
