#pragma once

#include <vector>

#include "game/core/item_data.h"
#include "game/core/shots_in_flight.h"

namespace game::player {

/// The player's arrows, javelins and floats in flight: what does not fly cannot hit. Each carries its item, which is
/// gone with it.
class ShootArrow : public ShotsInFlight {
 public:
  /// A shot is fired with an item of his, or with his float. False when there are too many in the air.
  virtual bool Play(const Bullet& bullet, const ItemData* item) = 0;

  virtual float ViewX(ShootEffect effect, int index) const = 0;
  virtual bool IsFalling(ShootEffect effect, int index) const = 0;  ///< it comes down, or has
  virtual const ItemData* FindItemData(ShootEffect effect, int index) const = 0;
  virtual std::vector<ItemData> Items() const = 0;  ///< all that fly
  /// They fly no more, and are his again.
  virtual std::vector<ItemData> TakeBack() = 0;
};

}  // namespace game::player
