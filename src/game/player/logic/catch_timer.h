#pragma once

#include "engine/count_timer.h"
#include "game/core/item_data.h"

namespace game::player {

/// The time in which a thrown weapon that is caught comes straight back into the hand.
class CatchTimer {
 public:
  void Start(ItemName itemName, float seconds) {
    equipmentName_ = itemName;
    timer_.Start(seconds);
  }
  void Stop() { timer_.Stop(); }
  bool IsActive() const { return timer_.Enabled(); }
  bool CanCatch(const ItemData& item) const {  ///< any weapon of the same kind will do
    return IsActive() && item.ItemName() == equipmentName_;
  }

 private:
  ItemName equipmentName_{};
  engine::CountTimer timer_;
};

}  // namespace game::player
