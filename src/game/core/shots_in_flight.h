#pragma once

#include "game/forward.h"

namespace game {

/// What somebody has shot, as far as the rules depend on it: what has hit or missed lies on the ground.
class ShotsInFlight {
 public:
  virtual ~ShotsInFlight() = default;

  /// The projectile of a kind that is nearest to a point, or -1.
  virtual int FindIndex(ShootEffect effect, float viewX, float viewY) const = 0;
  virtual bool Hide(ShootEffect effect, int index) = 0;  ///< it flies no more
};

}  // namespace game
