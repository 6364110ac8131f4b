#pragma once

#include <deque>

#include "game/forward.h"
#include "game/paper/effect.h"

namespace game::player::view {

/// Arrows that stick in the player for a second.
class PinnedArrows {
 public:
  explicit PinnedArrows(engine::Node& player);

  void Play(ShootEffect shootEffect);  ///< one more, if that is an arrow

 private:
  std::deque<paper::Effect> arrows_;
};

}  // namespace game::player::view
