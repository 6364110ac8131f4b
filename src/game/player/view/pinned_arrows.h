#pragma once

#include <deque>

#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::player::view {

/// Arrows that stick in the player for a second.
class PinnedArrows {
 public:
  explicit PinnedArrows(engine::Node& player);

  bool Play(ShootEffect shootEffect);  ///< false for what is no arrow

 private:
  std::deque<paper::Effect> arrows_;
};

}  // namespace game::player::view
