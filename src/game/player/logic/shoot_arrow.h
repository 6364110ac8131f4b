#pragma once

#include <vector>

#include "game/core/shots_in_flight.h"

namespace game::player {

/// The player's arrows, javelins and floats in flight. Until an arrow or a javelin is hidden, it carries the item that
/// has left his bag.
class ShootArrow : public ShotsInFlight {
 public:
  /// `item`: what leaves his bag; null for a float. False when there are too many in the air.
  virtual bool Play(const Bullet& bullet, const ItemData* item) = 0;

  virtual float ViewX(ShootEffect effect, int index) const = 0;
  virtual bool IsFalling(ShootEffect effect, int index) const = 0;  ///< true also when it has come down
  virtual const ItemData* FindItemData(ShootEffect effect, int index) const = 0;
  virtual std::vector<ItemData> Items() const = 0;  ///< all that fly
  virtual std::vector<ItemData> TakeBack() = 0;     ///< the same, and ends their flight
};

}  // namespace game::player
