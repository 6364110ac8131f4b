#pragma once

#include "game/forward.h"

namespace game {

/// The arrows and other projectiles of one character that are in the air.
class ShotsInFlight {
 public:
  virtual ~ShotsInFlight() = default;

  /// The projectile of that kind which is nearest to the point; -1 when there is none.
  virtual int FindIndex(ShootEffect effect, float viewX, float viewY) const = 0;
  virtual bool Hide(ShootEffect effect, int index) = 0;  ///< false when there is no such projectile
};

}  // namespace game
