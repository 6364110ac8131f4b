#pragma once

#include "engine/count_timer.h"
#include "game/names/item_name.h"

namespace game::player {

/// The time in which a thrown javelin that is caught comes straight back into the hand.
class CatchTimer {
 public:
  void Start() { timer_.Start(3); }
  void Stop() { timer_.Stop(); }
  bool CanCatch(ItemName item) const { return timer_.Enabled() && item == ItemName::JAVELIN; }  ///< any will do

 private:
  engine::CountTimer timer_;
};

}  // namespace game::player
